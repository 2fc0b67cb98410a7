import * as rest from './rest'

export type Rest = typeof rest

/** A phone has the whole application from the start. */
export const loadRest = (): void => {}
export const useRest = (_isUrgent?: boolean): Rest | undefined => rest
