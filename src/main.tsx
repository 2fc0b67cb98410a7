import { createNavigationContainerRef } from '@react-navigation/native'
import 'expo'
import { Api } from './api/Api'
import { modalRenderers } from './components/modals/laterRenderers'
import { AppRootView } from './components/start/AppRootView'
import { loadRest } from './components/start/useRest'
import Analytics from './core/Analytics'
import { Application } from './core/Application'
import { appProvider } from './core/appProvider'
import { APP_ENVIRONMENT, SENTRY_DSN } from './core/config'
import { Fs } from './core/Fs'
import type { NavigationReference } from './core/NavigationHandle'
import { startCrashReporting } from './platform/crashReporting'
import { loadFonts } from './platform/fonts'
import { keepLaunchScreen } from './platform/launchScreen'
import { showRootView } from './platform/rootView'
import { findBestAvailableLanguage, setI18nConfig, withTexts } from './translations'

/** What the application says about itself, for its developers. A browser shows these lines on demand. */
const { debug } = console
const log = __DEV__ ? { log: debug, info: debug, warn: debug, error: debug } : undefined

/** Starts the application. */
export const main = (): void => {
  keepLaunchScreen()
  void loadFonts()
  withTexts(findBestAvailableLanguage(), build)
}

/** The order matters: the stores translate texts while they are built. */
const build = (): void => {
  setI18nConfig()
  startCrashReporting(SENTRY_DSN, APP_ENVIRONMENT)
  Analytics.start()
  const application = new Application()
  appProvider.setApplication(application)
  application.bootstrap({
    fs: new Fs(),
    navigation: createNavigationContainerRef() as unknown as NavigationReference,
    console: log,
    api: new Api(),
    modals: modalRenderers,
  })
  // A signed-in user starts with more than the first screen.
  void application.restored.then(() => application.model.session.isAuthorized && loadRest())
  showRootView(__DEV__ ? require('./dev').developmentView(AppRootView) : AppRootView)
}
