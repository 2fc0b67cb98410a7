/*
 * Provides sample states of the sign-in and sign-up screens, grouped by screen and by state such
 * as empty, loading, failed and full. The phone steps get a LoginController of their own through a
 * made-up route, while the other samples write to the shared application model before returning
 * their screen. What is written there stays after the sample is gone, so one sample can affect the
 * next.
 */
import { runInAction, when } from 'mobx'
import { useEffect } from 'react'
import type { OtpMethod } from '../../api/ServerTypes'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { LoginController } from '../../models/signIn/LoginController'
import { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { SignUpTypeScreen } from '../signUp/SignUpTypeScreen'
import { BannedProfileScreen } from './BannedProfileScreen'
import { ConfirmationCodeScreen } from './ConfirmationCodeScreen'
import { LoginWithPhoneScreen } from './LoginWithPhoneScreen'
import { SignInScreen } from './SignInScreen'

/** A step of the phone sign-in, as far as the user has come. Made when it is drawn, since then there are texts. */
const step = (phoneNumber: string, prepare = (_ctrl: LoginController): unknown => undefined) => {
  // Kept between reads of params. The screens read it on each draw, and a new controller each time
  // would lose the state and restart effects that depend on it.
  let ctrl: LoginController | undefined
  return {
    get params() {
      if (!ctrl) {
        ctrl = new LoginController()
        ctrl.setPhoneNumber(phoneNumber)
        // Runs after the number is set and once per step, so prepare can build on the number.
        prepare(ctrl)
      }
      return { ctrl, backTo: AppScreens.Welcome }
    },
  }
}

const phone = '+971501234567'
/**
 * Listing the steps creates no controller; each is made at the first read of its params. The
 * entries are shared, so a sample opened again finds its controller as it was left.
 */
const steps = {
  noNumber: step(''),
  number: step(phone),
  numberSent: step(phone, ctrl => ctrl.setSending(true)),
  // The input takes the focus first, which forgives every error.
  numberRefused: step('+97150', ctrl =>
    when(
      () => ctrl.phoneField.focused,
      () => setTimeout(() => ctrl.setError(strings('verification.phone.error'))),
    ),
  ),
  noCode: step(phone, ctrl => ctrl.countdown.start()),
  code: step(phone, ctrl => runInAction(() => Object.assign(ctrl, { confirmCode: '123' }))),
  codeSent: step(phone, ctrl =>
    runInAction(() => Object.assign(ctrl, { confirmCode: '1234', sending: true })),
  ),
  codeRefused: step(phone, ctrl => {
    runInAction(() => Object.assign(ctrl, { confirmCode: '1235' }))
    ctrl.setError(strings('code.error'))
  }),
}

/**
 * Changes the shared session, so it has to run before the code screen is drawn, as that takes its
 * texts from the method.
 */
const codeComesBy = (method: OtpMethod) =>
  runInAction(() => Object.assign(appProvider.application.model.session, { method }))

/**
 * The ids are tied together: the brand '3' names the space '12', and the invitation in the full
 * sign-in sample points at both.
 */
const bakery = new Space({
  id: '12',
  name: 'The small bakery at the corner of the old market square',
  type: 'community',
  brands: [{ id: '3', short_name: 'Lantern Coffee', space_id: '12' }],
})

const Explained = () => {
  // An effect runs after the first draw, so the screen is mounted when the explanation is asked
  // for. The empty list keeps it to one request per mount.
  useEffect(() => appProvider.application.showAccountTypeInfo('community'), [])
  return <SignUpTypeScreen />
}

export const samples: Samples = {
  SignIn: {
    empty: () => <SignInScreen />,
    loading: () => {
      // Set before the screen is created, so its first draw already has the veil.
      appProvider.application.model.verificationCtrl.setLoading(true)
      return <SignInScreen />
    },
    full: () => {
      const { inviteCtrl, spaces } = appProvider.application.model
      // One action for both writes, so observers never see the invitation without the space it
      // names.
      runInAction(() => {
        spaces.put(bakery)
        inviteCtrl.spaceInviteData = { spaceId: bakery.id, userId: '1', brandId: '3' }
      })
      return <SignInScreen />
    },
  },
  SignInPhone: {
    empty: () => <LoginWithPhoneScreen route={steps.noNumber} />,
    loading: () => <LoginWithPhoneScreen route={steps.numberSent} />,
    failed: () => <LoginWithPhoneScreen route={steps.numberRefused} />,
    full: () => <LoginWithPhoneScreen route={steps.number} />,
  },
  SignInCode: {
    empty: () => {
      codeComesBy('sms')
      return <ConfirmationCodeScreen route={steps.noCode} />
    },
    loading: () => <ConfirmationCodeScreen route={steps.codeSent} />,
    failed: () => {
      codeComesBy('sms')
      return <ConfirmationCodeScreen route={steps.codeRefused} />
    },
    // Leaves the session's method as it is, so the wording follows whatever was set before.
    full: () => <ConfirmationCodeScreen route={steps.code} />,
  },
  SignUpType: { full: () => <SignUpTypeScreen /> },
  'SignUpType explained': { full: () => <Explained /> },
  BannedProfile: { full: () => <BannedProfileScreen /> },
}
