import type { Wire } from '../../api/ServerTypes'
import { LoadedList } from '../LoadedList'
import { Highlight } from './Highlight'

/** The highlights over the main feed, in the server's order. */
export class HighlightsList extends LoadedList<Highlight, Wire.Highlight> {
  constructor() {
    super(() => new Highlight())
  }
}
