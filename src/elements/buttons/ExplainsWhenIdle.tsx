import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'

interface ExplainsWhenIdleProps {
  /** Given as long as the button inside is disabled. */
  explain?: () => void
}

/** A touch on a disabled button tells what is wrong. */
export const ExplainsWhenIdle = ({ explain, children }: PropsWithChildren<ExplainsWhenIdleProps>) => {
  const onTouch = () => {
    explain?.()
    return false
  }
  return (
    <View>
      {children}
      {explain && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={onTouch} />}
    </View>
  )
}
