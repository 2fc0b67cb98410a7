import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import { ShowClock } from '../media/ShowClock'
import type { Highlight } from './Highlight'

interface StoriesOptions {
  stories?: readonly Wire.Story[]
  /** The show ends with this highlight, whatever the feed has beside it. */
  disableAutoMoving?: boolean
  /** Whoever opened the viewer brings its own view up to date once it closes. */
  onRefresh?: () => Promise<unknown>
}

/** How long a story stays whose picture does not come, in milliseconds. */
const MISSED = 3000

/**
 * Shows the stories of one highlight, each for a while, then those of the next one in the feed. Without stories it
 * only explains itself, for the preview of one that is being made.
 */
export class StoriesViewController {
  readonly highlightId: string
  stories: readonly Wire.Story[]
  currentStoryId = ''
  readonly clock = new ShowClock(() => this.moveToNextStory())
  /** What comes after this highlight, read while its last story is shown. */
  upcoming?: StoriesViewController = undefined
  /** The same while it is on its way, so that whoever goes on sooner waits for no second answer. */
  private reading?: { id: string; ctrl: Promise<StoriesViewController> } = undefined
  private readonly disableAutoMove: boolean
  private readonly onRefresh?: () => Promise<unknown>
  /** The story on screen has been reported. */
  private isReported = false
  /** What is to take the place of this highlight, as soon as it can be shown. */
  private leavingFor?: Highlight = undefined
  private isClosed = false

  constructor(highlightId: string, options: StoriesOptions = {}) {
    const { stories = [], disableAutoMoving = false, onRefresh } = options
    this.highlightId = highlightId
    this.stories = stories
    this.disableAutoMove = disableAutoMoving
    this.onRefresh = onRefresh
    makeAutoObservable<this, 'onRefresh' | 'reading' | 'isReported' | 'leavingFor' | 'isClosed'>(
      this,
      {
        highlightId: false,
        clock: false,
        stories: observableRef,
        upcoming: observableRef,
        onRefresh: false,
        reading: false,
        isReported: false,
        leavingFor: observableRef,
        isClosed: false,
      },
      { autoBind: true },
    )
    const first = stories.find(({ viewed }) => !viewed) ?? stories[0]
    if (first) this.show(first)
  }

  get currentIndex(): number {
    return this.stories.findIndex(({ id }) => id === this.currentStoryId)
  }

  get currentStory(): Wire.Story | undefined {
    return this.stories[this.currentIndex]
  }

  get nextHighlight(): Highlight | undefined {
    return this.neighbour(1)
  }

  /** What may come on screen next, the likeliest first. */
  get ahead(): Wire.Story[] {
    const { stories, currentIndex: at, upcoming } = this
    return [stories[at + 1], stories[at + 2], stories[at - 1], upcoming?.currentStory].flatMap(
      story => story ?? [],
    )
  }

  /** What the user chose in the menu is still on its way, and is about the story on screen. */
  get isAsking(): boolean {
    return this.clock.holds.has('menu')
  }

  /** Nothing moves until an answer is there. */
  get isWaiting(): boolean {
    const { leavingFor, upcoming } = this
    return this.isAsking || (leavingFor !== undefined && leavingFor.id !== upcoming?.highlightId)
  }

  /** What was seen before counts as passed, unless everything was: then the highlight begins anew. */
  isPassed(story: Wire.Story): boolean {
    const isNew = this.stories.some(({ viewed }) => !viewed)
    return this.stories.indexOf(story) < this.currentIndex || Boolean(isNew && story.viewed)
  }

  /**
   * The picture of a story is on screen, or did not come. From now on the story's time runs; only what could be seen
   * counts as seen, and nobody looks at nothing for long. Without a network it waits: the picture comes when that is
   * back.
   */
  onPicture(id: string, isThere: boolean): void {
    const story = this.currentStory
    if (story?.id !== id) return
    if (!isThere && appProvider.application.model.appCtrl?.isOffline) return
    this.clock.hold('loading', false)
    if (this.isReported) return
    if (!this.leavingFor) this.clock.start(isThere ? undefined : MISSED)
    if (!isThere) return
    this.isReported = true
    unattended(appProvider.application.markStoryAsViewed(story))
    if (story === this.stories.at(-1)) unattended(this.readAhead())
  }

  moveToNextStory(): void {
    if (this.isAsking) return
    const next = this.stories[this.currentIndex + 1]
    if (next) this.show(next)
    else {
      this.clock.finish()
      unattended(this.leaveFor(1))
    }
  }

  moveToPrevStory(): void {
    if (this.isAsking) return
    const previous = this.stories[this.currentIndex - 1]
    if (previous) this.show(previous)
    else {
      this.clock.start()
      unattended(this.leaveFor(-1))
    }
  }

  /** Takes a story out of the show. The next one takes its place, or the one before it. */
  deleteStory(storyId: string): void {
    const { currentIndex, currentStoryId } = this
    this.stories = this.stories.filter(({ id }) => id !== storyId)
    if (storyId !== currentStoryId) return
    const next = this.stories[currentIndex] ?? this.stories.at(-1)
    if (next) this.show(next)
    else this.clock.stop()
  }

  showPreviewOnclickSnack(): void {
    appProvider.application.showSnackMessageAlways(strings('news.stories.preview.description'))
  }

  /** Leaves the viewer, once. */
  close(leave: () => void = () => appProvider.application.navigateBack()): void {
    if (this.isClosed) return
    this.onClosed()
    leave()
  }

  /** The viewer is gone, or about to go. A swipe closes it without asking. */
  onClosed(): void {
    if (this.isClosed) return
    this.isClosed = true
    this.clock.stop()
    const { isAuthorized } = appProvider.application.model.session
    if (this.onRefresh && isAuthorized) unattended(this.onRefresh())
  }

  private show({ id }: Wire.Story): void {
    this.currentStoryId = id
    this.leavingFor = undefined
    this.isReported = false
    this.clock.hold('loading')
    this.clock.start()
  }

  private neighbour(step: 1 | -1): Highlight | undefined {
    if (this.disableAutoMove) return undefined
    const { ids, list } = appProvider.application.model.highlightsList
    // The user may have reported this one meanwhile, which hides it and not its place.
    const at = ids.indexOf(this.highlightId)
    const beyond = step > 0 ? ids.slice(at + 1) : ids.slice(0, Math.max(0, at)).reverse()
    return beyond.flatMap(id => list.find(highlight => highlight.id === id) ?? [])[0]
  }

  /**
   * The viewer stays as it is until the other highlight can take its place. Whoever has turned to something else by
   * then is left there, and finds this story playing again.
   */
  private async leaveFor(step: 1 | -1): Promise<void> {
    const { clock } = this
    if (this.isClosed || clock.holds.has('covered')) return
    const highlight = this.neighbour(step)
    if (!highlight) return this.close()
    if (highlight === this.leavingFor) return
    const { model, missedReads, navigateToNextOrPrevHighlight, showRefusal } = appProvider.application
    const prepared = this.reading?.id === highlight.id ? this.reading.ctrl : undefined
    const isWanted = () => this.leavingFor === highlight && !clock.holds.has('covered')
    this.leavingFor = highlight
    try {
      const opening = navigateToNextOrPrevHighlight(highlight, prepared, isWanted)
      const isOpen = await missedReads.orAgain(opening, () => {
        // Whoever still stands before the full line need not tap.
        if (clock.from === 1 && !this.leavingFor) unattended(this.leaveFor(step))
      })
      if (!isOpen && this.leavingFor === highlight && !this.isClosed) clock.start()
    } catch (error) {
      showRefusal(error)
    }
    if (this.leavingFor !== highlight) return
    // Otherwise whoever remembers one highlight keeps all that followed.
    this.reading = undefined
    runInAction(() => {
      this.leavingFor = this.upcoming = undefined
    })
    // Its last story has been deleted meanwhile.
    if (!model.highlightsList.has(highlight.id)) await this.leaveFor(step)
  }

  private async readAhead(): Promise<void> {
    const { nextHighlight } = this
    if (!nextHighlight) return
    const { id } = nextHighlight
    this.reading = { id, ctrl: appProvider.application.readHighlight(nextHighlight) }
    try {
      const upcoming = await this.reading.ctrl
      runInAction(() => {
        this.upcoming = upcoming
      })
    } catch (error) {
      this.reading = undefined
      throw error
    }
  }
}
