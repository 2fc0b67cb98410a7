import { makeAutoObservable } from 'mobx'
import { debounced } from '../../core/debounced'
import { Theme } from '../../utils/theme'

/** A post on the screen. */
export interface PostInView {
  id: string
  /** The middle of its media, from the top of the list's content. Absent when it has none. */
  mediaMiddle?: number
}

/** What a feed shows at a moment, in the list's own measures. */
interface FeedView {
  verticalOffset: number
  listHeight: number
  /** So much of the list lies under a header. */
  covered?: number
  /** In the list's order. Asked for only when a video is chosen. */
  posts(): readonly PostInView[]
}

/** A header of this height covers a feed, a higher one the posts of a space. */
const FILTER_HEIGHT = Theme.aligned(60)
export const SPACE_FILTER_HEIGHT = Theme.aligned(90)

/** Points in a millisecond. Whoever scrolls faster looks at nothing, and players that come and go cost the most. */
const READING_SPEED = 0.5
/** Milliseconds after the last scroll event. */
const REST = 150

/** Decides which post of a feed plays its video: the lowest one whose media lies in view. */
export class AutoplayVideoController {
  visibleItemId = ''
  /** The feed is on the screen. */
  active = false
  /** The list moves too fast for anybody to see details. */
  isFlying = false
  private view?: FeedView = undefined
  private seen = { offset: 0, time: 0 }
  private readonly chooseAtRest = debounced(() => this.choose(), REST)

  constructor() {
    makeAutoObservable<this, 'view' | 'seen' | 'chooseAtRest'>(
      this,
      { view: false, seen: false, chooseAtRest: false },
      { autoBind: true },
    )
  }

  /** For every scroll event. */
  processPositionAndVisibility(view: FeedView): void {
    if (!this.active) return
    const time = performance.now()
    const speed = Math.abs(view.verticalOffset - this.seen.offset) / Math.max(1, time - this.seen.time)
    this.seen = { offset: view.verticalOffset, time }
    this.view = view
    this.isFlying = speed >= READING_SPEED
    if (this.isFlying) this.clean()
    else this.choose()
    this.chooseAtRest()
  }

  private choose(): void {
    this.isFlying = false
    if (!this.active || !this.view) return
    const { verticalOffset, listHeight, covered = FILTER_HEIGHT, posts } = this.view
    const isInView = ({ mediaMiddle }: PostInView) =>
      mediaMiddle !== undefined &&
      mediaMiddle > verticalOffset + covered &&
      mediaMiddle < verticalOffset + listHeight
    this.setVisibleItemId(posts().findLast(isInView)?.id ?? '')
  }

  /** A video that the user starts or stops is not chosen anew until they scroll. */
  setVisibleItemId(id: string): void {
    this.chooseAtRest.cancel()
    this.visibleItemId = id
  }

  setActive(active: boolean): void {
    this.active = active
    this.isFlying = false
    if (!active) this.clean()
  }

  clean(): void {
    this.setVisibleItemId('')
  }
}
