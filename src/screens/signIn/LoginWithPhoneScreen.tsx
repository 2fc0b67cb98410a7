/*
 * Asks for the phone number and starts the sign-in with it. The route's LoginController owns the
 * field, its validity and the sending flag, so the screen keeps no state of its own. The button
 * and the field's submit both lead to ctrl.onLogIn, and while it is sending the field is disabled
 * and the button shows its loading state.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { FormInputBlock } from '../../elements/forms/FormInputBlock'
import type { LoginController } from '../../models/signIn/LoginController'
import { strings } from '../../translations'
import { linearGradient } from '../../utils/gradients'
import { Theme } from '../../utils/theme'
import { SignInStep } from './SignInStep'

interface Props {
  route: { params: { ctrl: LoginController; backTo: AppScreen } }
}

export const LoginWithPhoneScreen = observer(({ route }: Props) => {
  // backTo names the screen to return to, so whoever opens this one decides where the back button
  // leads.
  const { ctrl, backTo } = route.params
  const { phoneField, isValid, sending } = ctrl
  const leave = () => {
    // The number is cleared before leaving, since the controller may outlive the screen.
    ctrl.setPhoneNumber('')
    appProvider.application.navigate(backTo)
  }
  return (
    <SignInStep
      title={strings('login.phone.use')}
      onBack={leave}
      button={
        <Button
          text={strings('common.signin')}
          disabled={!isValid}
          loading={sending}
          style={isValid && styles.ready}
          onPress={ctrl.onLogIn}
        />
      }
    >
      <AppText color={Theme.darkGreyColor} style={styles.label}>
        {strings('form.phone.label')}
      </AppText>
      <FormInputBlock
        autofocus
        type="phone"
        autoComplete="tel"
        field={phoneField}
        disabled={sending}
        onSubmit={ctrl.onLogIn}
        inputStyle={styles.number}
      />
    </SignInStep>
  )
})

/**
 * The gradient of ready is added when the number is valid, together with the button becoming
 * enabled.
 */
const styles = StyleSheet.create({
  label: { marginBottom: Theme.space8 },
  number: { height: Theme.aligned(60), fontSize: Theme.fontSize20 },
  ready: { backgroundImage: linearGradient('dualColorsViolet', 90) },
})
