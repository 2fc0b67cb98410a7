import type { PropsWithChildren } from 'react'
import { appProvider } from '../core/appProvider'
import { ScreenHeader } from './headers/ScreenHeader'
import { Screen } from './Screen'

interface TitledScreenProps {
  title: string
  safearea?: boolean
}

/** A screen with its name on top and the way back. */
export const TitledScreen = ({ title, safearea = true, children }: PropsWithChildren<TitledScreenProps>) => (
  <Screen safearea={safearea}>
    <ScreenHeader
      usedSafeArea
      centered
      title={title}
      left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
    />
    {children}
  </Screen>
)
