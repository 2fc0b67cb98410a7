import { makeAutoObservable } from 'mobx'
import { Channel } from './Channel'
import type { NavigationHandle, NavigationReference } from './NavigationHandle'
import type { Root } from './Root'
import { StartAnimationController } from './StartAnimationController'

export interface Insets {
  top: number
  right: number
  bottom: number
  left: number
}

/** Lives as long as the process and watches the world around the screens. */
export class AppController {
  safeAreaInsets: Insets = { top: 0, right: 0, bottom: 0, left: 0 }
  keyboardVisible = false
  readonly startAnimationCtrl = new StartAnimationController()
  readonly channel: Channel
  navigationRef: NavigationReference = { current: null }

  constructor(model: Root) {
    this.channel = new Channel(model)
    makeAutoObservable(this, { navigationRef: false }, { autoBind: true })
  }

  get navigation(): NavigationHandle | null {
    return this.navigationRef.current
  }

  setNavigationRef(reference: NavigationReference): void {
    this.navigationRef = reference
  }

  setInsets(insets: Insets): void {
    this.safeAreaInsets = insets
  }
}
