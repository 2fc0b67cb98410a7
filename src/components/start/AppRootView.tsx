/*
 * Puts the application together in layers and decides which of them are covered by others. The
 * screens lie inside `BehindModals`, the modal host beside it, and both inside the view that an
 * incoming call covers. The call itself, the snacks and the splash stand outside that view, so
 * covering it does not reach them. Parts drawn through `Later` are missing until the rest of the
 * application is loaded.
 */
import { NavigationContainer, type NavigationContainerRef } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { Surroundings } from '../../elements/Surroundings'
import { Routes } from '../navigation/Routes'
import { SpotlightTourHost } from '../tours/SpotlightTourHost'
import { BehindModals } from './BehindModals'
import { Later } from './Later'
import { SafeAreaInsetsProvider } from './SafeAreaInsetsProvider'
import { SplashAnimationView } from './SplashAnimationView'
import { useCoveredByRest } from './useCoveredByRest'

/** The whole application, from the navigator at the bottom to the curtain on top. */
export const AppRootView = observer(() => {
  const { followScreens, model, modal } = appProvider.application
  const { appCtrl } = model
  // Stands before the early return because a hook has to run in the same order on every render.
  const underCall = useCoveredByRest(model.callServiceController.isPresentIncomingCallModal)
  // Without the controller there is no navigation ref to attach, so nothing is drawn at all.
  if (!appCtrl) return null
  // The order of siblings matters: where they overlap, later ones are drawn over earlier ones
  // unless a style says otherwise. The splash therefore follows the call and the snacks.
  return (
    <Surroundings>
      <View style={styles.application} {...underCall}>
        <BehindModals ctrl={modal}>
          <SpotlightTourHost ctrl={model.tour}>
            <Later>{({ CallIndicator }) => <CallIndicator />}</Later>
            {/* Knows that what lies below the bar of a call is clear of the status bar already. */}
            <SafeAreaProvider>
              <NavigationContainer
                ref={appCtrl.navigationRef as unknown as Ref<NavigationContainerRef<object>>}
                onReady={model.setNavigationReady}
                onStateChange={followScreens}
                documentTitle={{ enabled: false }}
              >
                <Routes />
              </NavigationContainer>
            </SafeAreaProvider>
          </SpotlightTourHost>
        </BehindModals>
        <Later>{({ ModalHost }) => <ModalHost ctrl={modal} />}</Later>
      </View>
      <Later>
        {({ AwaitedScreenSign, CropDialog, IncomingCall, SnacksProvider }) => (
          <>
            <AwaitedScreenSign />
            <CropDialog />
            <IncomingCall />
            <SnacksProvider />
          </>
        )}
      </Later>
      {appCtrl.startAnimationCtrl.playing && <SplashAnimationView />}
      <SafeAreaInsetsProvider onSetInsets={appCtrl.setInsets} />
    </Surroundings>
  )
})

const styles = StyleSheet.create({ application: { flex: 1 } })
