import type { ReactNode } from 'react'

/** Draws a modal's content. */
export type RenderModal = (entry: ModalEntry) => ReactNode

export interface ModalOptions {
  /** A dialog stands in the middle of a dimmed screen; a sheet draws its own overlay. */
  type?: 'dialog' | 'bottom'
  /** Whether a tap beside the content and the back press close it. */
  canHide?: boolean
  /** Stays when another modal is shown. */
  multipleMode?: boolean
  /** It is about the whole application, so it stays whatever screen the user turns to. */
  isForEveryScreen?: boolean
  /** It closes as soon as this is no longer so, such as when what it asks about has been settled by others. */
  holds?(): boolean
  onHide?(): void
}

/** One shown modal. */
export class ModalEntry {
  readonly id: string
  /** Among all that were ever shown: a newer one lies above an older one that still fades out. */
  readonly order: number
  readonly render: RenderModal
  readonly type: 'dialog' | 'bottom'
  readonly canHide: boolean
  readonly multipleMode: boolean
  readonly isForEveryScreen: boolean
  readonly holds: () => boolean
  /** Where the user was when it opened. */
  readonly place: string | undefined
  private onHide: (() => void) | undefined

  constructor(order: number, render: RenderModal, options: ModalOptions = {}, place?: string) {
    this.id = `entry${order}`
    this.order = order
    this.render = render
    this.type = options.type ?? 'bottom'
    this.canHide = options.canHide ?? true
    this.multipleMode = options.multipleMode ?? false
    this.isForEveryScreen = options.isForEveryScreen ?? false
    this.holds = options.holds ?? (() => true)
    this.place = place
    this.onHide = options.onHide
  }

  /** Removes the entry first, so that `onHide` may open the next modal. */
  hide(remove: (id: string) => void): void {
    const { onHide } = this
    this.onHide = undefined
    remove(this.id)
    onHide?.()
  }
}
