import { when } from 'mobx'
import type { Api } from '../../api/Api'
import type { ModalRenderers } from '../../components/modals/ModalRenderers'
import { AppScreens } from '../AppScreens'
import { Logger, type Sink } from '../Logger'
import type { NavigationReference } from '../NavigationHandle'
import { type IFs, Storage } from '../Storage'
import { operations } from './operations'

export interface BootstrapOptions {
  fs: IFs
  navigation: NavigationReference
  console?: Sink
  api: Api
  modals: ModalRenderers
}

export const startUpOperations = operations({
  bootstrap(options: BootstrapOptions): void {
    if (this.bootstrapped) throw new Error('Application.bootstrap called on already bootstrapped instance')
    this.bootstrapped = true
    this.model.pushNotificationsService.init()
    this.model.setAppController()
    this.model.appCtrl?.setNavigationRef(options.navigation)
    this.storage = new Storage(options.fs)
    this.logger = new Logger({ console: options.console })
    this.api = options.api
    this.modalRenderers = options.modals
    this.api.setErrorHandler(this.onApiError)
    this.createNavigationReadyReaction()
  },

  createNavigationReadyReaction(): void {
    this.navigationReadyDisposer = when(
      () => this.model.navigationIsReady && this.model.processedInitialMessage,
      () => this.processAppStart(),
    )
  },

  processAppStart(): void {
    this.navigateToWelcome()
  },

  navigateToWelcome(): void {
    this.navigate(AppScreens.Welcome, {})
  },
})
