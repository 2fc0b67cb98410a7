/*
 * Asks for the code that confirms a phone number and lets the user request another one. The
 * LoginController from the route holds the number, the code, the error and the countdown, while
 * the session's method chooses the wording. The resend button doubles as the countdown display,
 * and it is disabled while the timer runs. The screen follows the countdown while it is mounted
 * and clears it on the way out.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { OtpMethod } from '../../api/ServerTypes'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { CodeInput } from '../../elements/forms/CodeInput'
import type { LoginController } from '../../models/signIn/LoginController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SignInStep } from './SignInStep'

const { aligned } = Theme

/** A code comes in a message, or is the end of the number that calls. */
const texts = {
  [OtpMethod.SMS]: {
    prompt: 'login.code.sent',
    placeholder: 'login.code',
    wait: 'login.code.resend.timer',
    resend: 'login.code.resend',
  },
  [OtpMethod.CALL]: {
    prompt: 'enter.description',
    placeholder: 'login.call.code',
    wait: 'login.call.resend.timer',
    resend: 'login.call.resend',
  },
}

/**
 * The controller comes ready made with the route, so the number entered before is already in it.
 */
interface Props {
  route: { params: { ctrl: LoginController } }
}

/** There is no button to confirm: the last digit does. */
export const ConfirmationCodeScreen = observer(({ route }: Props) => {
  const { ctrl } = route.params
  const { model, navigate } = appProvider.application
  const { method } = model.session
  // Each method needs an entry in texts, or taking it apart throws. A new OtpMethod has to be
  // added there first.
  const { prompt, placeholder, wait, resend } = texts[method]
  // While the timer is active the button shows the wait text and the seconds, such as the text
  // followed by 42; after that it shows the resend text.
  const { isTimerActive, currentSeconds } = ctrl.countdown.timer

  // Tied to ctrl: should the route bring another controller, the old countdown is cleared before
  // the new one is followed.
  useEffect(() => {
    ctrl.countdown.followApp()
    return () => ctrl.countdown.clear()
  }, [ctrl])

  const leave = () => {
    // Empties the code before leaving, so old digits are not there on the next visit. The phone
    // number is left alone.
    ctrl.setConfirmCode('')
    navigate(AppScreens.LoginWithPhoneScreen)
  }
  return (
    <SignInStep
      title={strings('login.phone.confirm')}
      onBack={leave}
      button={
        <Button
          withShadow
          text={isTimerActive ? `${strings(wait)} ${currentSeconds}` : strings(resend)}
          disabled={isTimerActive}
          loading={ctrl.sending}
          onPress={ctrl.onResendCode}
        />
      }
    >
      <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900} style={styles.prompt}>
        {strings(prompt)}
      </AppText>
      {method === OtpMethod.SMS && (
        <AppText size={20} weight="600" style={styles.number}>
          {ctrl.phoneNumber}
        </AppText>
      )}
      <CodeInput
        placeholder={strings(placeholder)}
        field={ctrl.confirmCodeField}
        wrapperStyle={styles.code}
        inputStyle={[styles.input, ctrl.confirmCode !== '' && styles.digits, ctrl.isError && styles.wrong]}
      />
    </SignInStep>
  )
})

/**
 * In the input's style list wrong comes last, so its colours win over earlier ones. The number is
 * written left to right even in a right-to-left language.
 */
const styles = StyleSheet.create({
  prompt: { textAlign: 'center' },
  number: { marginTop: Theme.space8, textAlign: 'center', writingDirection: 'ltr' },
  code: { marginTop: Theme.space24 },
  input: { height: aligned(60) },
  digits: { fontSize: Theme.fontSize24, letterSpacing: aligned(6) },
  wrong: { borderColor: Theme.errorTextColor, color: Theme.errorTextColor },
})
