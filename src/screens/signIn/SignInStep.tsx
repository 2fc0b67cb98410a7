import type { PropsWithChildren, ReactNode } from 'react'
import { KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { dismissKeyboard } from '../../platform/keyboard'
import { Theme } from '../../utils/theme'

interface SignInStepProps {
  title: string
  onBack: () => void
  /** Stands right above the keyboard. */
  button: ReactNode
}

/** One question of the sign-in. A tap beside its controls closes the keyboard. */
export const SignInStep = ({ title, onBack, button, children }: PropsWithChildren<SignInStepProps>) => {
  const { bottom } = useSafeAreaInsets()
  return (
    <Screen safearea>
      <ScreenHeader usedSafeArea centered title={title} left={{ icon: 'back', onPress: onBack }} />
      <KeyboardAvoidingView behavior="padding" style={styles.place}>
        <Pressable accessible={false} role="none" tabIndex={-1} style={styles.step} onPress={dismissKeyboard}>
          {children}
          <View style={[styles.button, { paddingBottom: bottom || Theme.space16 }]}>{button}</View>
        </Pressable>
      </KeyboardAvoidingView>
    </Screen>
  )
}

const styles = StyleSheet.create({
  place: { flex: 1 },
  step: { flex: 1, paddingHorizontal: Theme.space16, paddingTop: Theme.space24, cursor: 'auto' },
  button: { marginTop: 'auto' },
})
