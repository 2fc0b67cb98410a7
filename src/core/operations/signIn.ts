import { ApiError } from '../../api/ApiError'
import {
  IdentityProviders,
  isAccountBlockedError,
  processErrorMessage,
  type Wire,
} from '../../api/ServerTypes'
import type { ProxyField } from '../../models/kit/ProxyField'
import { LoginController } from '../../models/signIn/LoginController'
import { appleSignIn } from '../../platform/appleSignIn'
import type { AskApple } from '../../platform/appleSignIn/types'
import { googleSignIn } from '../../platform/googleSignIn'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import Analytics from '../Analytics'
import { AppScreens } from '../AppScreens'
import { LICENSE_URL, PRIVACY_POLICY_URL } from '../config'
import type { Root } from '../Root'
import { operations, unattended } from './operations'

/** Whoever asks for a one-time code, and may have to pass a captcha for it. */
export interface CodeRequester {
  otpRecaptchaRequired?: boolean
  loadingSettings?: boolean
  recaptchaToken: string
  /** For whoever shows it, or has to wait for it. */
  setLoadingSettings?(loading: boolean): void
  setOtpRecaptchaRequired(required: boolean): void
  setRecaptchaToken(token: string): void
}

/** What a user has begun, and nobody else may go on with. Their calls are written down on this phone alone. */
const begun = [
  'attempts',
  'callHistoryList',
  'chatDrafts',
  'chatOutbox',
  'commentDrafts',
  'editDrafts',
  'newSpace',
  'postDrafts',
  'tappedMessage',
  'verificationCtrl',
] as const

/**
 * Whoever takes another way in than last time gets a new account, and goes back for the old one. What they had begun
 * there waits until then.
 */
const isBesideBegun = ({ interruptedWork, profile }: Root): boolean =>
  interruptedWork.userId !== '' && interruptedWork.userId !== profile.id && !profile.isSignedUp

export const signInOperations = operations({
  navigateToSignInScreen(): void {
    this.navigate(AppScreens.SignInScreen)
  },

  navigateToBannedProfileScreen(): void {
    this.navigate(AppScreens.BannedProfileScreen)
  },

  /** Stands before every way to sign in. */
  showAgreement(onAccept: () => void): void {
    this.showConfirmModal({
      title: strings('login.agreement'),
      text: strings('login.agreement.description'),
      confirmText: strings('common.accept'),
      onConfirm: onAccept,
      buttonsInVerticalRows: true,
      buttons: [
        { text: strings('common.terms'), action: () => checkUrlAndOpen(LICENSE_URL) },
        { text: strings('common.privacy'), action: () => checkUrlAndOpen(PRIVACY_POLICY_URL) },
      ],
    })
  },

  navigateToLoginWithPhone(): void {
    const ctrl = new LoginController()
    unattended(this.getSystemSettings(ctrl))
    this.navigate(AppScreens.LoginWithPhoneScreen, { ctrl, backTo: AppScreens.Welcome })
  },

  navigateToConfirmationCode(ctrl: LoginController): void {
    this.navigate(AppScreens.ConfirmationCode, { ctrl, backTo: AppScreens.Welcome })
  },

  async getSystemSettings(requester: CodeRequester): Promise<void> {
    requester.setLoadingSettings?.(true)
    try {
      const { otp_captcha_required = false } = await this.api.call('getSystemSettings')
      requester.setOtpRecaptchaRequired(otp_captcha_required)
    } finally {
      requester.setLoadingSettings?.(false)
    }
  },

  /** Why the server sends no code stands under the number; that there is no network, until there is one. */
  async requestCode(login: string, requester: CodeRequester, field: ProxyField): Promise<Wire.Session> {
    const recaptcha_token = requester.otpRecaptchaRequired ? requester.recaptchaToken : undefined
    try {
      return await this.api.call('requestOtp', { login, recaptcha_token })
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      const reason = processErrorMessage({ error, app: this })
      field.setError(reason)
      if (!error.httpStatus) {
        const stop = this.missedReads.onRepeat(() => {
          stop()
          if (field.error === reason) field.cleanError()
        })
      }
      throw error
    }
  },

  /** Tells whether a code is on its way. Whoever has gone elsewhere meanwhile, or asks for another number, is left there. */
  async logIn(ctrl: LoginController): Promise<boolean> {
    const request = this.requestCode(ctrl.unmaskedPhoneNumber, ctrl, ctrl.phoneField)
    const open = (code: Wire.Session) => {
      this.model.session.setFromApi(code)
      // The code may have been asked for anew where it is typed.
      if (this.model.appCtrl?.currentScreen === AppScreens.LoginWithPhoneScreen)
        this.navigateToConfirmationCode(ctrl)
    }
    return (await this.openAfter(request, open, true)) !== undefined
  },

  /** Another code for what the first one was for. */
  async resendLoginCode(uuid: string): Promise<Wire.Session> {
    const code = await this.api.call('resendOtp', { uuid })
    if (code.uuid !== uuid) throw new ApiError('Unknown session uuid')
    return code
  },

  async confirmLoginCode(ctrl: LoginController): Promise<void> {
    const { uuid } = this.model.session
    await this.signInWith(this.api.call('checkOtp', { uuid, password: ctrl.confirmCode }))
    // Known since the code was asked for, but forgotten with a user who was signed in until now.
    Analytics.setUserId(ctrl.unmaskedPhoneNumber)
  },

  /** Whoever waits too long begins anew. When they are in, the late answer to what they gave up never comes. */
  async signInWith(tokens: Promise<Wire.AccessTokens>): Promise<void> {
    const { session } = this.model
    const attempt = ++session.attempts
    const unlessOvertaken = () => (attempt < session.lastSuccess ? new Promise<never>(() => {}) : undefined)
    this.startSession(await tokens.finally(unlessOvertaken))
    session.lastSuccess = attempt
  },

  /** From here on the user is signed in. */
  startSession(tokens: Wire.AccessTokens): void {
    if (!tokens.access_token) throw new ApiError('Authorization failed')
    const { editDrafts, inviteCtrl, profile, session } = this.model
    const lastUser = profile.id
    const invitation = inviteCtrl.serialize()
    this.keepBegun()
    // Before an account has a profile, its user can go back and sign in as somebody else.
    if (session.isAuthorized) this.logout()
    // A profile may outlast its tokens, on a phone restored from a backup.
    else if (lastUser) this.model.clear()
    // Whoever was not let in may have written to the support service.
    else editDrafts.clear()
    this.model.recreateModels()
    // It waits for whichever account its guest chooses in the end.
    inviteCtrl.load(invitation)
    session.setTokens(tokens)
  },

  /** The server takes the user's token no longer. The first screen says so, unless they have just deleted their account. */
  endAccess(): void {
    const { deletions, inviteCtrl } = this.model
    const isWanted = !deletions.has('account')
    // Often it is an invitation that brings somebody back after a long time.
    const invitation = isWanted && inviteCtrl.unseen
    if (isWanted) this.keepBegun()
    this.logout()
    inviteCtrl.load(invitation)
    this.navigateToWelcome()
  },

  /** For whoever turns out to be the same user after the next sign-in. */
  keepBegun(): void {
    const { model } = this
    if (!model.profile.id || isBesideBegun(model)) return
    const stores = begun.map(name => [name, model[name].serialize()])
    model.interruptedWork.keep(model.profile.id, Object.fromEntries(stores))
  },

  resumeBegun(): void {
    const { model } = this
    if (isBesideBegun(model)) return
    const stores = model.interruptedWork.takeFor(model.profile.id)
    for (const name of begun) if (stores[name]) model[name].load(stores[name])
  },

  /** For whoever has just been let in. If the network goes before their account has come, they get there with it. */
  async enterAccount(): Promise<void> {
    const { profile, verificationCtrl } = this.model
    const isStillHere = this.watcherOfCurrent()
    const isWanted = () => isStillHere() && !profile.isValid && !verificationCtrl.loading
    const again = () => isWanted() && this.enterAccount().catch(error => this.showRefusal(error))
    await this.missedReads.orAgain(this.openAccount(), again)
  },

  async openAccount(): Promise<void> {
    const { verificationCtrl } = this.model
    verificationCtrl.setLoading(true)
    try {
      await this.getProfile()
      this.navigateToStartScreens()
    } finally {
      verificationCtrl.setLoading(false)
    }
  },

  /** Tells the user why a sign-in was refused. A blocked account gets a screen of its own instead. */
  explainRefusal(error: unknown): string {
    if (!ApiError.isApiError(error)) throw error
    const text = processErrorMessage({ error, app: this })
    if (!isAccountBlockedError(error)) this.showSnackMessage(text)
    return text
  },

  /** Ends quietly when the user thinks better of it, and when Google fails. */
  async authWithGoogle(): Promise<void> {
    const { logsCtrl, userState, verificationCtrl } = this.model
    verificationCtrl.setLoading(true)
    try {
      const available = await googleSignIn.hasPlayServices()
      logsCtrl.saveLog('hasPlayServices', 'GoogleSignin', 'GoogleSignin.hasPlayServices', String(available))
      const account = await googleSignIn.signIn()
      if (account)
        await this.authWithSocial(account.idToken, IdentityProviders.Google, () =>
          userState.setTemporaryUserDataGoogle(account),
        )
    } catch (error) {
      logsCtrl.saveFailure('signInWithGoogleSignin', 'GoogleSignin', 'auth error', error)
    }
    verificationCtrl.setLoading(false)
  },

  authWithAppleIOS(): Promise<void> {
    return this.authWithApple(appleSignIn.onSheet)
  },

  authWithAppleAndroid(): Promise<void> {
    return this.authWithApple(appleSignIn.onPage)
  },

  async authWithApple(ask?: AskApple): Promise<void> {
    const { userState, verificationCtrl } = this.model
    verificationCtrl.setLoading(true)
    try {
      const account = await ask?.()
      if (account?.identityToken)
        await this.authWithSocial(account.identityToken, IdentityProviders.Apple, () =>
          userState.setTemporaryUserDataApple(account),
        )
    } catch (error) {
      this.logger.error('Sign in with Apple failed', error)
    }
    verificationCtrl.setLoading(false)
  },

  /** Opens the account that a provider vouches for. What else the provider has told is kept as soon as the user is in. */
  async authWithSocial(accessToken: string, provider: IdentityProviders, keep: () => void): Promise<void> {
    try {
      await this.signInWith(this.api.call('signInWithSocial', { accessToken, provider }))
      keep()
      await this.enterAccount()
    } catch (error) {
      this.explainRefusal(error)
    }
  },
})
