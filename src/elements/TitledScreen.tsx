import type { PropsWithChildren } from 'react'
import { appProvider } from '../core/appProvider'
import { ScreenHeader, type ScreenHeaderProps } from './headers/ScreenHeader'
import { Screen } from './Screen'

interface TitledScreenProps extends Pick<ScreenHeaderProps, 'right'> {
  title: string
  safearea?: boolean
  /** Takes the place of a plain step back. Give it from the start or not at all. */
  onBack?: () => unknown
}

/** A screen with its name on top and the way back. */
export const TitledScreen = (props: PropsWithChildren<TitledScreenProps>) => {
  const { title, safearea = true, right, onBack, children } = props
  return (
    <Screen safearea={safearea} onHardwareBackPressed={onBack}>
      <ScreenHeader
        usedSafeArea
        centered
        title={title}
        left={{ icon: 'back', onPress: onBack ?? (() => appProvider.application.navigateBack()) }}
        right={right}
      />
      {children}
    </Screen>
  )
}
