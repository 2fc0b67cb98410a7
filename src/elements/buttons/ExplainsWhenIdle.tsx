import { type PropsWithChildren, useState } from 'react'
import { type GestureResponderEvent, StyleSheet, View } from 'react-native'
import { createPressGate } from '../../utils/pressGate'

interface ExplainsWhenIdleProps {
  /** Given as long as the button inside is disabled. */
  explain?: () => void
}

/** A touch on a disabled button tells what is wrong. */
export const ExplainsWhenIdle = ({ explain, children }: PropsWithChildren<ExplainsWhenIdleProps>) => {
  const [press] = useState(() => createPressGate())
  const onTouch = ({ nativeEvent }: GestureResponderEvent) => {
    if (explain) press(explain, nativeEvent)
    return false
  }
  return (
    <View>
      {children}
      {explain && <View style={StyleSheet.absoluteFill} onStartShouldSetResponder={onTouch} />}
    </View>
  )
}
