import { createNavigationContainerRef } from '@react-navigation/native'
import { registerRootComponent } from 'expo'
import { Api } from './api/Api'
import { AppRootView } from './components/AppRootView'
import { modalRenderers } from './components/modals/ModalRenderers'
import { Application } from './core/Application'
import { appProvider } from './core/appProvider'
import { Fs } from './core/Fs'
import type { NavigationReference } from './core/NavigationHandle'
import { setI18nConfig } from './translations'

/** Starts the application. The order matters: the stores translate texts while they are built. */
export const main = (): void => {
  setI18nConfig()
  const application = new Application()
  appProvider.setApplication(application)
  application.bootstrap({
    fs: new Fs(),
    navigation: createNavigationContainerRef() as unknown as NavigationReference,
    api: new Api(),
    modals: modalRenderers,
  })
  registerRootComponent(__DEV__ ? require('./dev').developmentView(AppRootView) : AppRootView)
}
