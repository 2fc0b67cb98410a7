import { NavigationContainer, type NavigationContainerRef } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import type { Ref } from 'react'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { appProvider } from '../core/appProvider'
import { Routes } from './navigation/Routes'

export const AppRootView = observer(() => {
  const { model } = appProvider.application
  if (!model.appCtrl) return null
  return (
    <SafeAreaProvider>
      <NavigationContainer
        ref={model.appCtrl.navigationRef as unknown as Ref<NavigationContainerRef<object>>}
        onReady={model.setNavigationReady}
      >
        <GestureHandlerRootView style={{ flex: 1 }}>
          <Routes />
        </GestureHandlerRootView>
      </NavigationContainer>
    </SafeAreaProvider>
  )
})
