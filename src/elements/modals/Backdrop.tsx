import { useState } from 'react'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { createPressGate } from '../../utils/pressGate'

interface BackdropProps {
  onPress: () => void
  style?: StyleProp<ViewStyle>
}

/**
 * Lies around a modal and keeps every touch from the screen. The second tap of a double tap that opened the
 * modal does not close it again.
 */
export const Backdrop = ({ onPress, style }: BackdropProps) => {
  const [press] = useState(() => createPressGate())
  return (
    <Pressable
      accessible={false}
      aria-hidden
      tabIndex={-1}
      style={[StyleSheet.absoluteFill, style]}
      onPress={({ nativeEvent }) => press(onPress, nativeEvent)}
    />
  )
}
