/*
 * Leads through the change of a phone number in two steps, and `phoneConfirmationVisible` on the
 * shared binding decides which is drawn. Number, code, countdown and the state of sending all live
 * in the binding, so they outlast the switch from one step to the other. While a request is on its
 * way, the number can't be edited in either step.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { CodeInput } from '../../elements/forms/CodeInput'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { PhoneBinding } from '../../models/account/PhoneBinding'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface PhoneBindingBlockProps {
  binding: PhoneBinding
}

/** Asks for the new number, then for the code that was sent there. Whoever shows it has the button that confirms. */
export const PhoneBindingBlock = observer(({ binding }: PhoneBindingBlockProps) =>
  binding.phoneConfirmationVisible ? (
    <PhoneNumberConfirmBlock binding={binding} />
  ) : (
    <View style={styles.number}>
      <FormFieldBlock
        type="phone"
        // Whoever comes back from the code wants to mend the number.
        autofocus={binding.phoneConfirmUuid !== ''}
        autoComplete="tel"
        label={strings('common.number')}
        field={binding.newPhoneField}
        disabled={binding.sending}
        onSubmit={binding.onBindPhone}
      />
      <AppText color={Theme.grayIconColor}>
        {`${strings('account.number')} ${strings('sms.confirmation')}`}
      </AppText>
    </View>
  ),
)

/** There is no button to confirm: the last digit does. */
const PhoneNumberConfirmBlock = observer(({ binding }: PhoneBindingBlockProps) => {
  // These are read while rendering, so each tick of the clock draws this block again.
  const { countdown, phoneConfirmCodeField, newPhone, sending } = binding
  const { isTimerActive, clock } = countdown.timer
  // Starts following the app when the code step appears, and clears the countdown when it goes,
  // also on the way back to the number. The effect depends on the countdown object and not on its
  // clock, or each tick would clear it.
  useEffect(() => {
    countdown.followApp()
    return () => countdown.clear()
  }, [countdown])
  // The button shows this while the timer runs and can't be pressed; afterwards it offers to send
  // the code again.
  const wait = `${strings('login.code.resend.timer')} ${clock}`
  return (
    <View>
      <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900} style={styles.prompt}>
        {strings('login.code.sent')}
      </AppText>
      <Touchable
        aria-label={`${strings('common.edit')}, ${newPhone}`}
        disabled={sending}
        onPress={binding.correctNumber}
        style={styles.sentTo}
      >
        <AppText size={16} weight="600" style={styles.digits}>
          {newPhone}
        </AppText>
        <Icon name="pen" size={aligned(16)} color={Theme.tintColor} />
      </Touchable>
      <CodeInput field={phoneConfirmCodeField} wrapperStyle={styles.code} />
      <Button
        withShadow
        text={isTimerActive ? wait : strings('login.code.resend')}
        disabled={isTimerActive}
        loading={sending}
        onPress={binding.onResendCode}
      />
    </View>
  )
})

const { aligned } = Theme

/**
 * `sentTo` is at least 44 high by itself, so the line with the number is easy to hit without a
 * `hitSlop`. `digits` keeps the number's order in languages written from right to left.
 */
const styles = StyleSheet.create({
  number: { gap: Theme.space16 },
  prompt: { textAlign: 'center' },
  sentTo: {
    flexDirection: 'row',
    alignSelf: 'center',
    alignItems: 'center',
    minHeight: aligned(44),
    gap: Theme.space8,
    paddingHorizontal: Theme.space12,
  },
  digits: { writingDirection: 'ltr' },
  code: {
    alignSelf: 'center',
    minWidth: aligned(140),
    marginTop: Theme.space12,
    marginBottom: Theme.space24,
  },
})
