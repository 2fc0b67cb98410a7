import { makeAutoObservable, observable, reaction } from 'mobx'
import { onBackPress } from '../../platform/backButton'
import { dismissKeyboard } from '../../platform/keyboard'
import { ModalEntry, type ModalOptions, type RenderModal } from './ModalEntry'

/** The modals on the screen. Showing one closes the one that is open, and each closes with the screen it belongs to. */
export class ModalController {
  private lastId = 1
  private readonly shown = observable.map<string, ModalEntry>([], { deep: false })
  private backPressListener: (() => void) | undefined
  private readonly stopReactions: (() => void)[]
  private readonly placeOfUser: () => string | undefined

  constructor(placeOfUser: () => string | undefined = () => undefined) {
    this.placeOfUser = placeOfUser
    makeAutoObservable<this, 'lastId' | 'backPressListener' | 'stopReactions' | 'placeOfUser'>(
      this,
      { lastId: false, backPressListener: false, stopReactions: false, placeOfUser: false },
      { autoBind: true },
    )
    this.stopReactions = [
      reaction(() => this.isVisible, this.listenToBackPress),
      reaction(() => this.entries.filter(({ holds }) => !holds()), this.hideAll),
    ]
  }

  /** The oldest first. */
  get entries(): ModalEntry[] {
    return [...this.shown.values()]
  }

  get isVisible(): boolean {
    return this.shown.size > 0
  }

  get lastEntry(): ModalEntry | undefined {
    return this.entries.at(-1)
  }

  get canHideLastEntry(): boolean {
    return this.lastEntry?.canHide ?? false
  }

  show(render: RenderModal, options?: ModalOptions): ModalEntry {
    dismissKeyboard()
    for (const entry of this.entries) if (!entry.multipleMode) this.hide(entry.id)
    const entry = new ModalEntry(this.lastId++, render, options, this.placeOfUser())
    this.shown.set(entry.id, entry)
    return entry
  }

  /** Hides the entry with this id, if it is still shown; without an id every entry. */
  hide(id?: string): void {
    this.hideAll(this.entries.filter(entry => id === undefined || entry.id === id))
  }

  /** For whoever turns away from what is on top. A modal that has stayed below it is in front again. */
  hideLast(): void {
    this.hide(this.lastEntry?.id)
  }

  /** The user has turned to another screen, or the one below was closed by a late answer. */
  followPlace(): void {
    const place = this.placeOfUser()
    this.hideAll(this.entries.filter(entry => !entry.isForEveryScreen && entry.place !== place))
  }

  isShown(entry: ModalEntry): boolean {
    return this.shown.has(entry.id)
  }

  /**
   * For a button that closes its modal and then acts, perhaps by opening the next one. A second tap finds
   * the modal gone and does nothing.
   */
  closing(entry: ModalEntry, then?: () => unknown): () => unknown {
    return () => {
      if (!this.isShown(entry)) return undefined
      this.hide()
      return then?.()
    }
  }

  /**
   * For an answer that may come late: what it returns hides the modal that is open now, and never one
   * that was opened since.
   */
  closerOfCurrent(): () => void {
    const { lastEntry } = this
    return () => {
      if (lastEntry) this.hide(lastEntry.id)
    }
  }

  /** What it returns tells whether no modal has opened on the user's screen since. */
  watcherOfCurrent(): () => boolean {
    const { lastId } = this
    return () => !this.entries.some(({ order, isForEveryScreen }) => order >= lastId && !isForEveryScreen)
  }

  dispose(): void {
    for (const stop of this.stopReactions) stop()
    this.listenToBackPress(false)
  }

  private hideAll(entries: ModalEntry[]): void {
    for (const entry of entries) entry.hide(this.onEntryHide)
  }

  private onEntryHide(id: string): void {
    this.shown.delete(id)
  }

  /** No screen sees a back press while a modal is open. */
  private listenToBackPress(visible: boolean): void {
    this.backPressListener?.()
    this.backPressListener = visible
      ? onBackPress(() => {
          if (this.canHideLastEntry) this.hideLast()
          return true
        })
      : undefined
  }
}
