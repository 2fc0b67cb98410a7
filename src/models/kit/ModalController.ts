import { makeAutoObservable, observable } from 'mobx'
import type { ReactNode } from 'react'

export interface ModalOptions {
  type?: 'dialog' | 'bottom'
  onHide?: () => void
}

export interface ModalEntry extends ModalOptions {
  readonly id: string
  readonly render: (entry: ModalEntry) => ReactNode
}

export class ModalController {
  private lastId = 1
  private readonly shown = observable.map<string, ModalEntry>([], { deep: false })

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  show(render: ModalEntry['render'], options: ModalOptions = {}): ModalEntry {
    this.hide()
    const entry = { ...options, id: `entry${this.lastId++}`, render }
    this.shown.set(entry.id, entry)
    return entry
  }

  hide(id?: string): void {
    for (const entry of [...this.shown.values()])
      if (!id || entry.id === id) {
        this.shown.delete(entry.id)
        entry.onHide?.()
      }
  }

  dispose(): void {}
}
