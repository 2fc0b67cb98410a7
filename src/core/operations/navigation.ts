import type { AppScreen } from '../AppScreens'
import type { NavigationHandle } from '../NavigationHandle'
import { operations } from './operations'

const RETRY = 100

export const navigationOperations = operations({
  navigate(name: AppScreen, params?: object): void {
    const navigation: NavigationHandle | null | undefined = this.model.appCtrl?.navigation
    if (navigation?.isReady()) navigation.navigate(name, params, { pop: true, merge: true })
    else this.epoch.later(() => this.navigate(name, params), RETRY)
  },

  navigateBack(count?: number): void {
    const navigation: NavigationHandle | null | undefined = this.model.appCtrl?.navigation
    for (let step = 0; step < (count || 1); step++) if (navigation?.canGoBack()) navigation.goBack()
  },
})
