/*
 * Gives the phone sign-in steps their common frame: a header with a back button, scrolling content
 * and a button at the foot. The caller passes the question as children and decides what going back
 * means through onBack. The foot lies outside the scroll area but inside the keyboard-avoiding
 * one, so it rises with the keyboard and does not scroll away.
 */
import type { PropsWithChildren, ReactNode } from 'react'
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { Theme } from '../../utils/theme'

interface SignInStepProps {
  title: string
  onBack: () => void
  /** Stands right above the keyboard. */
  button: ReactNode
}

/** One question of the sign-in. A tap beside its controls closes the keyboard. */
export const SignInStep = ({ title, onBack, button, children }: PropsWithChildren<SignInStepProps>) => {
  // Used as the foot's bottom padding: an inset of 34 gives 34, while an inset of 0 falls back to
  // space16, so the button does not touch the edge.
  const { bottom } = useSafeAreaInsets()
  const onFootLayout = useSnackAboveFoot()
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={title}
        titleAppearance="dualLine"
        left={{ icon: 'back', onPress: onBack }}
      />
      <KeyboardAvoidingView behavior="padding" style={styles.place}>
        <ScrollView
          alwaysBounceVertical={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.question}
        >
          {children}
        </ScrollView>
        <View onLayout={onFootLayout} style={[styles.button, { paddingBottom: bottom || Theme.space16 }]}>
          {button}
        </View>
      </KeyboardAvoidingView>
    </Screen>
  )
}

/**
 * The flex of place fills the height under the header, which the padding for the keyboard is then
 * taken from.
 */
const styles = StyleSheet.create({
  place: { flex: 1 },
  question: { paddingHorizontal: Theme.space16, paddingTop: Theme.space24 },
  button: { paddingHorizontal: Theme.space16, paddingTop: Theme.space8 },
})
