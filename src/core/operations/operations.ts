import type { Application } from '../Application'

/** A family of facade operations. Inside it `this` is the whole facade. */
export const operations = <T>(family: T & ThisType<Application>): T => family
