import { SpacesList } from './SpacesList'

/** The spaces that the server ranks highest, near the user or in the whole world. */
export class TopList extends SpacesList {}
