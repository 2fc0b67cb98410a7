import { observer } from 'mobx-react-lite'
import { Children, type ReactNode, useLayoutEffect } from 'react'
import { KeyboardAvoidingView, Platform, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ProxyField } from '../../models/kit/ProxyField'
import type { StepForm } from '../../models/kit/StepForm'
import { focusInput, keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { BusyVeil } from '../BusyVeil'
import { Button } from '../buttons/Button'
import { ExplainsWhenIdle } from '../buttons/ExplainsWhenIdle'
import { ProgressBar } from '../headers/ProgressBar'
import { ScreenHeader } from '../headers/ScreenHeader'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { Rising } from '../modals/Arriving'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface StepSheetProps {
  form: StepForm
  /** What this step has begun is at work, and no touch may disturb it. The ways to other steps stay open. */
  busy?: boolean
  /** One child for each step. */
  children: ReactNode
}

/** Covers the form's page while it is filled, one step at a time. Place it last on the screen. */
export const StepSheet = observer((props: StepSheetProps) =>
  props.form.sheetIsOpen ? <Sheet {...props} /> : null,
)

const Sheet = observer(({ form, busy, children }: StepSheetProps) => {
  const { step, currentStep, closeBottomSheet } = form
  useFocus(form)
  return (
    <Rising distance={Theme.windowHeight}>
      <View role="dialog" aria-modal aria-label={step?.title} style={styles.sheet}>
        <KeyboardAvoidingView behavior="padding" style={styles.fill}>
          <ScreenHeader centered title={step?.title} left={{ icon: 'back', onPress: closeBottomSheet }} />
          <View style={styles.fill}>
            {Children.map(children, (content, at) => {
              const isWaiting = at + 1 !== currentStep
              return (
                <View aria-hidden={isWaiting} style={[styles.step, isWaiting && styles.waiting]}>
                  {content}
                </View>
              )
            })}
            {busy && <BusyVeil />}
          </View>
          {!form.isAsking && <Footer form={form} />}
        </KeyboardAvoidingView>
      </View>
    </Rising>
  )
})

const Footer = observer(({ form }: { form: StepForm }) => {
  const { step, currentStep, formSteps, goBack, goOn } = form
  const idle = !step?.isValid
  const { appCtrl } = appProvider.application.model
  const place = appCtrl?.keyboardVisible
    ? styles.overKeyboard
    : { paddingBottom: (appCtrl?.safeAreaInsets.bottom ?? 0) / 2 }
  return (
    <View {...keepsFocus} style={[styles.footer, place]}>
      <View style={styles.progress}>
        <AppText>{`${currentStep} ${strings('common.of')} ${formSteps}`}</AppText>
        <ProgressBar stepsCount={formSteps} currentStep={currentStep} />
      </View>
      <View style={styles.buttons}>
        <Touchable aria-label={iconLabel('back')} onPress={goBack} style={styles.back}>
          <Icon name="back" size={Theme.fontSize16} color={Theme.tintColor} style={styles.up} />
        </Touchable>
        <ExplainsWhenIdle explain={idle ? goOn : undefined}>
          <Button
            // Each step has one of its own, so that a double tap leads no further than to the next.
            key={currentStep}
            withShadow
            text={form.nextText}
            disabled={idle}
            onPress={goOn}
            style={styles.next}
          />
        </ExplainsWhenIdle>
      </View>
    </View>
  )
})

/** The next input takes the focus straight from the last one, so the keyboard never goes down between them. */
const useFocus = (form: StepForm) => {
  const { step } = form
  useLayoutEffect(() => {
    if (!(step instanceof ProxyField)) {
      form.fieldInFocus?.setFocused(false)
      return
    }
    focusInput(step.inputRef)
  }, [form, step])
}

/** A browser would lead the tab key through what only waits. */
const unreachable = Platform.OS === 'web' ? ({ visibility: 'hidden' } as object) : {}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  sheet: { flex: 1, backgroundColor: Theme.bgColor },
  step: StyleSheet.absoluteFill,
  waiting: { opacity: 0, pointerEvents: 'none', ...unreachable },
  footer: {
    height: '10%',
    minHeight: aligned(56),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Theme.screenWidthPadding,
    backgroundColor: Theme.iosKeyboardBackgroundColor,
  },
  overKeyboard: { height: '18%' },
  progress: { width: aligned(146) },
  buttons: { flexDirection: 'row', alignItems: 'center', gap: aligned(25) },
  back: {
    width: aligned(36),
    height: aligned(36),
    borderRadius: aligned(18),
    borderWidth: aligned(2),
    borderColor: Theme.tintColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  up: { transform: [{ rotate: '90deg' }] },
  next: { width: aligned(120), height: aligned(36), borderRadius: aligned(10) },
})
