import type { Application } from '../Application'
import { type AppScreen, AppScreens } from '../AppScreens'
import type { NavigationHandle } from '../NavigationHandle'
import { closeEntry, openEntry } from '../navigationRules'
import { operations } from './operations'

const RETRY = 100

/** What the next screen waits for. */
let awaited: Promise<unknown> | undefined

/** The screen on top. One route may be open several times. */
const placeOf = ({ model }: Application): string | undefined => {
  const route = model.appCtrl?.currentRoute
  return route?.key ?? route?.name
}

export const navigationOperations = operations({
  /** Opens a route, as soon as there is a navigator to open it. */
  navigate(name: AppScreen, params?: object): void {
    const navigation: NavigationHandle | undefined = this.navigation
    if (navigation?.isReady()) openEntry(navigation, name, params)
    else this.epoch.later(() => this.navigate(name, params), RETRY)
  },

  /** Opens a route in place of the one on top, so that going back skips that. */
  replaceScreen(name: AppScreen, params?: object): void {
    this.navigation?.dispatch({ type: 'REPLACE', payload: { name, params } })
  },

  /**
   * Opens a screen as soon as what it shows has come. Nobody is torn away by it: whoever has gone elsewhere
   * meanwhile, or has asked for another screen, never sees this one. Resolves with what has come if it opened.
   */
  async openAfter<T>(load: Promise<T>, open: (loaded: T) => void): Promise<T | undefined> {
    const asked = placeOf(this)
    awaited = load
    const loaded = await load
    if (awaited !== load || placeOf(this) !== asked) return undefined
    open(loaded)
    return loaded
  },

  navigateBack(count?: number): void {
    for (let step = 0; step < (count || 1); step++) if (this.navigation?.canGoBack()) this.navigation.goBack()
  },

  /**
   * What it returns closes the screen that is open now, and no other. Where others have opened above it, they stay, and
   * nothing leads back to it.
   */
  leaverOfCurrent(count?: number): () => void {
    const asked = placeOf(this)
    return () => {
      if (placeOf(this) === asked) this.navigateBack(count)
      else this.closeScreen(asked, count)
    }
  },

  /** Others may have opened above it. `count` includes what lies below it. */
  closeScreen(key?: string, count?: number): void {
    if (this.navigation) closeEntry(this.navigation, key, count)
  },

  /** Opens a route of the tab container. With a key the route gets a container of its own. */
  navigateToTab(screen: AppScreen, params?: object, key?: string): void {
    this.navigate(AppScreens.BottomBar, key ? { screen, params, key } : { screen, params })
  },
})
