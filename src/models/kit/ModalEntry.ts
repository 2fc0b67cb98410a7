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
  private onHide: (() => void) | undefined

  constructor(order: number, render: RenderModal, options: ModalOptions = {}) {
    this.id = `entry${order}`
    this.order = order
    this.render = render
    this.type = options.type ?? 'bottom'
    this.canHide = options.canHide ?? true
    this.multipleMode = options.multipleMode ?? false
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
