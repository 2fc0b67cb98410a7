import { type AppScreen, AppScreens } from '../AppScreens'
import type { NavigationHandle } from '../NavigationHandle'
import { closeEntry, isEntryOf, openEntry } from '../navigationRules'
import { operations } from './operations'

const RETRY = 100

export const navigationOperations = operations({
  /** Opens a route, as soon as there is a navigator to open it. It closes no screen for which a picture is cropped. */
  navigate(name: AppScreen, params?: object): void {
    const navigation: NavigationHandle | undefined = this.navigation
    if (navigation?.isReady()) openEntry(navigation, name, params, !this.model.pictureCropper.shown)
    else this.epoch.later(() => this.navigate(name, params), RETRY)
  },

  /** Opens a route in place of the one on top, so that going back skips that. */
  replaceScreen(name: AppScreen, params?: object): void {
    this.navigation?.dispatch({ type: 'REPLACE', payload: { name, params } })
  },

  /** The navigator shows another screen than before, whoever has opened or closed it. */
  followScreens(): void {
    this.model.tour.followScreen(this.model.appCtrl?.currentScreen)
    this.modal.followPlace()
    this.awaitedScreen.followPlace()
    this.model.pictureCropper.followPlace()
  },

  /** Whether going back, or turning to another tab, can lead there. */
  isOpen(place = ''): boolean {
    return this.navigation?.getRootState()?.routes.some(entry => isEntryOf(entry, place)) ?? false
  },

  /**
   * What it returns tells whether the user is still there: on the same screen, and with no sheet or question that has
   * opened since.
   */
  watcherOfCurrent(): () => boolean {
    const { place } = this
    const isUncovered = this.modal.watcherOfCurrent()
    return () => this.place === place && isUncovered()
  },

  /**
   * Opens a screen, a sheet or a question as soon as what it shows has come. Nobody is torn away by it: whoever has
   * gone elsewhere meanwhile, has closed the sheet they had chosen on, or has asked for another screen, never sees this
   * one. A slow load is shown to them, unless `isShown` says that it is already. Resolves with what has come if it
   * opened.
   */
  async openAfter<T>(load: Promise<T>, open: (loaded: T) => void, isShown = false): Promise<T | undefined> {
    const isStillHere = this.watcherOfCurrent()
    const { lastEntry: sheet } = this.modal
    const isWanted = () => isStillHere() && (!sheet || this.modal.isShown(sheet))
    this.model.snacksCtrl.hidePassing()
    const endWait = this.awaitedScreen.begin(isWanted, isShown)
    try {
      const loaded = await load
      if (!endWait()) return undefined
      open(loaded)
      return loaded
    } finally {
      endWait()
    }
  },

  /** For a tap. Whoever waits first takes `leaverOfCurrent` before. */
  navigateBack(count?: number): void {
    for (let step = 0; step < (count || 1); step++) if (this.navigation?.canGoBack()) this.navigation.goBack()
  },

  /**
   * What it returns closes the screen that is open now, and no other. Where others have opened above it, they stay, and
   * nothing leads back to it.
   */
  leaverOfCurrent(count?: number): () => void {
    const { place } = this
    return () => {
      if (this.place === place) this.navigateBack(count)
      else this.closeScreen(place, count)
    }
  },

  /** Goes back to a place that the user has passed, one step after the other, as they would. */
  returnTo(place: string): void {
    while (this.place !== place && this.navigation?.canGoBack()) this.navigation.goBack()
  },

  /** Others may have opened above it. `count` includes what lies below it. */
  closeScreen(place?: string, count?: number): void {
    if (this.navigation) closeEntry(this.navigation, place, count)
  },

  /** Opens a route of the tab container. With a key the route gets a container of its own. */
  navigateToTab(screen: AppScreen, params?: object, key?: string): void {
    this.navigate(AppScreens.BottomBar, key ? { screen, params, key } : { screen, params })
  },
})
