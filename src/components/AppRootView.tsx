/*
 * Stacks the layers of the application around the navigator. Later siblings are drawn over earlier
 * ones, so their order decides what covers what: modals lie over the routes, snacks over modals,
 * and the start animation over all of these while it plays. BehindModals and ModalHost get the
 * same modal controller.
 */
import { NavigationContainer, type NavigationContainerRef } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { appProvider } from '../core/appProvider'
import { CropDialog } from './media/CropDialog'
import { BehindModals, ModalHost } from './modals/ModalHost'
import { Routes } from './navigation/Routes'
import { SafeAreaInsetsProvider } from './SafeAreaInsetsProvider'
import { SnacksProvider } from './SnacksProvider'
import { SplashAnimationView } from './SplashAnimationView'
import { Surroundings } from './Surroundings'

/** The whole application, from the navigator at the bottom to the curtain on top. */
export const AppRootView = observer(() => {
  const { model, modal } = appProvider.application
  const { appCtrl } = model
  // The navigator's ref and the insets both belong to appCtrl, so nothing can be drawn before it
  // exists.
  if (!appCtrl) return null
  return (
    <Surroundings>
      <BehindModals ctrl={modal}>
        <NavigationContainer
          ref={appCtrl.navigationRef as unknown as Ref<NavigationContainerRef<object>>}
          onReady={model.setNavigationReady}
          documentTitle={{ enabled: false }}
        >
          <Routes />
        </NavigationContainer>
      </BehindModals>
      <ModalHost ctrl={modal} />
      <SnacksProvider />
      <CropDialog />
      {appCtrl.startAnimationCtrl.playing && <SplashAnimationView />}
      <SafeAreaInsetsProvider onSetInsets={appCtrl.setInsets} />
    </Surroundings>
  )
})
