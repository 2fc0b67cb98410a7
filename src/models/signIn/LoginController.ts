import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import {
  formatPhoneAsTyped,
  PHONE_DEFAULT_VALUE,
  unmaskedPhone,
  validatePhone,
} from '../../utils/phoneNumber'
import { ProxyField } from '../kit/ProxyField'
import { passCaptcha } from './passCaptcha'
import { ResendCountdown } from './ResendCountdown'
import { typedCode } from './typedCode'

/** Milliseconds for which a refused code stays on the screen. */
const ERROR_SHOWN_FOR = 1500

/** Signing in by phone: first the number, then the one-time code that the server sends to it. */
export class LoginController {
  phoneNumber = PHONE_DEFAULT_VALUE
  confirmCode = ''
  readonly countdown = new ResendCountdown()
  sending = false
  loadingSettings = false
  /** Not known until the server has said it. */
  otpRecaptchaRequired?: boolean = undefined
  recaptchaToken = ''
  /** Shows every error of the sign-in, also those of the code. */
  readonly phoneField: ProxyField
  readonly confirmCodeField: ProxyField
  /** The server has taken a code; what is left is to load the account. */
  private accepted = false
  /** Nobody knows whether it has taken one: the answer got lost. */
  private isUnsure = false
  /** What the user was last told. */
  private refusal = ''

  constructor() {
    makeAutoObservable<this, 'accepted' | 'isUnsure' | 'refusal'>(
      this,
      {
        countdown: false,
        phoneField: false,
        confirmCodeField: false,
        accepted: false,
        isUnsure: false,
        refusal: false,
      },
      { autoBind: true },
    )
    this.phoneField = new ProxyField({
      getter: () => this.phoneNumber,
      setter: this.setPhoneNumber,
      title: strings('form.phone.label'),
      validator: validatePhone,
    })
    this.phoneField.markAsClean()
    this.confirmCodeField = new ProxyField({ getter: () => this.confirmCode, setter: this.setConfirmCode })
  }

  get codeReady(): boolean {
    return this.confirmCode.length === appProvider.application.model.session.codeLength
  }

  get isError(): boolean {
    return !this.phoneField.isValid
  }

  /** Still stands in the input, until the user types or some time has passed. */
  private get refusedCode(): string {
    return this.isError && this.codeReady ? this.confirmCode : ''
  }

  get isValid(): boolean {
    return this.phoneNumber.length > PHONE_DEFAULT_VALUE.length
  }

  get unmaskedPhoneNumber(): string {
    return unmaskedPhone(this.phoneNumber)
  }

  setPhoneNumber(text: string): void {
    this.phoneNumber = formatPhoneAsTyped(text, this.phoneNumber)
  }

  /** The last digit sends the code. */
  setConfirmCode(text: string): void {
    const code = typedCode(text, appProvider.application.model.session.codeLength, this.refusedCode)
    if (code === this.confirmCode) return
    if (this.refusedCode) this.cleanError()
    this.confirmCode = code
    if (this.codeReady) void this.onConfirmCode()
  }

  resetConfirmCode(): void {
    this.confirmCode = ''
  }

  setError(text: string): void {
    this.phoneField.setError(text)
  }

  cleanError(): void {
    this.phoneField.cleanError()
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  setLoadingSettings(loading: boolean): void {
    this.loadingSettings = loading
  }

  setOtpRecaptchaRequired(required: boolean): void {
    this.otpRecaptchaRequired = required
  }

  setRecaptchaToken(token: string): void {
    this.recaptchaToken = token
  }

  /** The button under the number, and the keyboard's own key. */
  async onLogIn(): Promise<void> {
    if (!this.isValid || this.sending) return
    this.phoneNumber = formatPhoneAsTyped(this.phoneNumber)
    this.cleanError()
    // Whoever has come back to the number may have left half of the last code.
    this.resetConfirmCode()
    this.setSending(true)
    dismissKeyboard()
    try {
      if (await passCaptcha(this)) await this.logIn()
    } catch (error) {
      // A refusal of the server stands under the number already.
      if (!ApiError.isApiError(error)) this.setError(strings('create_password.alert.description'))
    }
    this.setSending(false)
  }

  async logIn(): Promise<void> {
    const { logIn } = appProvider.application
    this.accepted = false
    if (!(await logIn(this))) return
    Analytics.setUserId(this.unmaskedPhoneNumber)
    Analytics.logLogIn()
    this.countdown.start()
  }

  async onConfirmCode(): Promise<void> {
    this.setSending(true)
    if (this.accepted || (await this.checkCode())) await this.processProfile()
    this.setSending(false)
  }

  private async checkCode(): Promise<boolean> {
    const { confirmLoginCode, model } = appProvider.application
    try {
      await confirmLoginCode(this)
      this.accepted = true
      this.cleanError()
      model.snacksCtrl.hide(this.refusal)
      return true
    } catch (error) {
      // A code counts once. Whoever is refused the right one need not wait for another.
      if (this.isUnsure && ApiError.isRefusal(error)) this.countdown.timer.clear()
      this.isUnsure = !ApiError.isRefusal(error)
      // Of two codes typed in haste the other one may have been taken meanwhile.
      if (!this.accepted) this.refuseCode(error)
      return false
    } finally {
      Analytics.logSignUpVerification({ sms_code: this.accepted })
    }
  }

  /** A user whose account does not load is signed in already, so the next code typed only loads it again. */
  async processProfile(): Promise<void> {
    await appProvider.application.enterAccount().catch(this.refuseCode)
  }

  async onResendCode(): Promise<void> {
    if (this.accepted) return this.onConfirmCode()
    const typed = this.confirmCode
    this.setSending(true)
    try {
      if (await this.sendCodeAgain()) {
        this.cleanError()
        // The first one may have come after all, and be half typed.
        if (this.confirmCode === typed) this.resetConfirmCode()
        this.countdown.start()
      }
    } catch (error) {
      this.showError(error)
      appProvider.application.epoch.later(this.cleanError, ERROR_SHOWN_FOR)
    }
    this.setSending(false)
  }

  /** False when the user has turned away from the challenge that a new code takes. */
  private async sendCodeAgain(): Promise<boolean> {
    const { logIn, model, resendLoginCode } = appProvider.application
    try {
      await resendLoginCode(model.session.uuid)
    } catch (error) {
      if (!ApiError.isGone(error)) throw error
      // The right code was typed and used up, but the answer got lost.
      return (await passCaptcha(this)) && (await logIn(this))
    }
    return true
  }

  private refuseCode(error: unknown): void {
    this.showError(error)
    this.deferredReset()
  }

  /** Turns the code's input red. */
  private showError(error: unknown): void {
    this.refusal = appProvider.application.explainRefusal(error)
    this.setError(this.refusal)
  }

  private deferredReset(): void {
    appProvider.application.epoch.later(() => {
      if (this.refusedCode) this.resetConfirmCode()
      this.cleanError()
    }, ERROR_SHOWN_FOR)
  }
}
