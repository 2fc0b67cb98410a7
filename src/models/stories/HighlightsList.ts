/*
 * Holds the feed's highlights, and lists only those with a space that is not hidden.
 */
import { makeObservable, override } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { LoadedList } from '../LoadedList'
import { Highlight } from './Highlight'

/** The highlights over the main feed, in the server's order. */
export class HighlightsList extends LoadedList<Highlight, Wire.Highlight> {
  constructor() {
    super(() => new Highlight())
    makeObservable(this, { list: override })
  }

  get list(): Highlight[] {
    const { spaces } = appProvider.application.model
    // Only list is filtered here; the viewer finds its place in the row through ids.
    return super.list.filter(({ space }) => space && !spaces.hides(space))
  }
}
