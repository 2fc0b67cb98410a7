/*
 * Shows the form for composing an advertisement, under a header that closes it and above a button
 * that continues. The form in the route holds the values and decides whether one can continue, and
 * the screen only draws its state. On returning here the balance is fetched again. A separate icon
 * in the header opens the guide to media and draws attention until the guide has been opened.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, Platform, StyleSheet } from 'react-native'
import Animated, { useReducedMotion } from 'react-native-reanimated'
import { AdCreateForm } from '../../components/advertising/AdCreateForm'
import { useReturn } from '../../components/navigation/useReturn'
import { appProvider } from '../../core/appProvider'
import { BusyVeil } from '../../elements/BusyVeil'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { useWayOut } from '../../elements/forms/useWayOut'
import { HeaderIconItem } from '../../elements/headers/HeaderIconItem'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { useLasting } from '../../elements/useLasting'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  route: { params: { form: AdsCreateOrEditForm } }
}

/** Composes an advertisement. The preview, which pays for it, comes next. */
export const AdvertisingCreateScreen = observer(({ route }: Props) => {
  const { form } = route.params
  // Closing goes through this function and not straight back, so that the question can be asked
  // first.
  const leave = useWayOut(form, { question: 'advertising.reset' })
  // Waiting shows on the button through this value, while `form.sending` shows there at once.
  const isSlow = useLasting(form.isWaiting)
  // Support may have given the points that were missing.
  useReturn(appProvider.application.getUserBalance)
  // The veil lies inside the page area, so during sending it covers the fields and leaves the
  // header outside. A press on the disabled button goes to `explainMissing`, which is how the user
  // learns what is lacking.
  return (
    <Screen>
      <ScreenHeader
        centered
        title={form.title}
        left={{ icon: 'close', onPress: leave }}
        right={() => <MediaGuideIcon />}
      />
      <KeyboardAvoidingView behavior={Platform.OS === 'ios' ? 'padding' : 'height'} style={styles.page}>
        <ScrollListWithShadow
          listType="ScrollView"
          shadowOpacity={0.5}
          scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
        >
          <AdCreateForm form={form} />
        </ScrollListWithShadow>
        {form.sending && <BusyVeil />}
      </KeyboardAvoidingView>
      <FloatButton
        withShadow
        text={strings('common.continue')}
        disabled={!form.canContinue}
        onIdlePress={form.explainMissing}
        loading={form.sending || isSlow}
        onPress={form.onContinue}
      />
    </Screen>
  )
})

/** Blinks until the guide has been read once. */
const MediaGuideIcon = observer(() => {
  const { model, showMediaHelperModal } = appProvider.application
  // The hook has to stand first. Behind the `||` it would be skipped once the guide has been
  // opened, and React needs the same hooks in each drawing.
  const isStill = useReducedMotion() || model.wasMediaHelperModalOpen
  return (
    <Animated.View style={isStill ? undefined : blinking}>
      <HeaderIconItem
        icon="infoRound"
        color={model.wasMediaHelperModalOpen ? Theme.blueH500Color : Theme.tintColor}
        style={styles.glyph}
        onPress={showMediaHelperModal}
      />
    </Animated.View>
  )
})

/**
 * Seven passes of 300 ms take 2.1 seconds. They alternate between fading in and fading out, and
 * since the number is odd, the last one fades in and leaves the icon visible. An even number would
 * end on a fade-out.
 */
const blinking = {
  animationName: { from: { opacity: 0 }, to: { opacity: 1 } },
  animationDuration: 300,
  animationIterationCount: 7,
  animationDirection: 'alternate',
} as const

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { flexGrow: 1 },
  glyph: { fontSize: Theme.fontSize20, alignSelf: 'flex-end' },
})
