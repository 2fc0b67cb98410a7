import { type AppScreen, AppScreens } from '../AppScreens'
import type { NavigationHandle } from '../NavigationHandle'
import { openEntry } from '../navigationRules'
import { operations } from './operations'

const RETRY = 100

export const navigationOperations = operations({
  /** Opens a route, as soon as there is a navigator to open it. */
  navigate(name: AppScreen, params?: object): void {
    const navigation: NavigationHandle | undefined = this.navigation
    if (navigation?.isReady()) openEntry(navigation, name, params)
    else this.epoch.later(() => this.navigate(name, params), RETRY)
  },

  navigateBack(count?: number): void {
    for (let step = 0; step < (count || 1); step++) if (this.navigation?.canGoBack()) this.navigation.goBack()
  },

  /** Opens a route of the tab container. With a key the route gets a container of its own. */
  navigateToTab(screen: AppScreen, params?: object, key?: string): void {
    this.navigate(AppScreens.BottomBar, key ? { screen, params, key } : { screen, params })
  },
})
