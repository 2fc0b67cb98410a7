import { isValidPhoneNumber } from 'libphonenumber-js'
import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { text } from '../../api/records/shape'
import { processErrorMessage } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import { formatPhoneAsTyped, PHONE_DEFAULT_VALUE, unmaskedPhone } from '../../utils/phoneNumber'
import { ProxyField } from '../kit/ProxyField'
import { passCaptcha } from '../signIn/passCaptcha'
import { ResendCountdown } from '../signIn/ResendCountdown'
import { typedCode } from '../signIn/typedCode'

/** Of a code whose request does not tell it. */
const CODE_LENGTH = 5
/** Milliseconds for which a refused code stays on the screen. */
const ERROR_SHOWN_FOR = 1000

/** Gives the account another phone number: a code that is sent there confirms it, and from then on it counts. */
export class PhoneBinding {
  newPhone = PHONE_DEFAULT_VALUE
  phoneConfirmCode = ''
  /** Of the last code that was asked for and not confirmed. */
  phoneConfirmUuid = ''
  codeLength = CODE_LENGTH
  /** The code is on its way, and is asked for in place of the number. */
  phoneConfirmationVisible = false
  sending = false
  otpRecaptchaRequired?: boolean = undefined
  recaptchaToken = ''
  readonly countdown = new ResendCountdown()
  readonly newPhoneField: ProxyField
  readonly phoneConfirmCodeField: ProxyField
  private readonly onConfirmed: (phone: string) => void
  private readonly onRefused: (reason: string) => void

  constructor(
    onConfirmed: (phone: string) => void = () => {},
    onRefused: (reason: string) => void = () => {},
  ) {
    this.onConfirmed = onConfirmed
    this.onRefused = onRefused
    makeAutoObservable<this, 'onConfirmed' | 'onRefused'>(
      this,
      {
        countdown: false,
        newPhoneField: false,
        phoneConfirmCodeField: false,
        onConfirmed: false,
        onRefused: false,
      },
      { autoBind: true },
    )
    this.setInitialPhone()
    this.newPhoneField = new ProxyField({
      getter: () => this.newPhone,
      setter: this.setUnconfirmedPhoneNumber,
      title: strings('common.number'),
      validator: phone =>
        phone.length > 1 && !isValidPhoneNumber(phone) ? strings('verification.phone.error') : undefined,
    })
    this.phoneConfirmCodeField = new ProxyField({
      getter: () => this.phoneConfirmCode,
      setter: this.setPhoneConfirmCode,
      title: strings('login.phone.confirm'),
    })
  }

  get unmaskedNewPhoneNumber(): string {
    return unmaskedPhone(this.newPhone)
  }

  /** A number has been entered that is not the account's already. */
  get shouldConfirmNewPhone(): boolean {
    const { phone, phoneVerified } = appProvider.application.model.profile
    return this.newPhone.length > 1 && !(phoneVerified && phone === this.unmaskedNewPhoneNumber)
  }

  /** The number of the account, unless a code was asked for another. */
  setInitialPhone(): void {
    if (this.sending || this.phoneConfirmationVisible) return
    this.newPhone = formatPhoneAsTyped(appProvider.application.model.profile.phone)
  }

  setUnconfirmedPhoneNumber(text: string): void {
    this.newPhone = formatPhoneAsTyped(text, this.newPhone)
  }

  setOtpRecaptchaRequired(required: boolean): void {
    this.otpRecaptchaRequired = required
  }

  setRecaptchaToken(token: string): void {
    this.recaptchaToken = token
  }

  /** Asks for a code. Why there is none stands under the number. */
  async onBindPhone(): Promise<void> {
    if (this.sending || !this.shouldConfirmNewPhone || !this.newPhoneField.isValid) return
    dismissKeyboard()
    this.setSending(true)
    try {
      if (await passCaptcha(this)) this.awaitCode(await appProvider.application.bindPhone(this))
    } catch (error) {
      if (!ApiError.isApiError(error))
        this.newPhoneField.setError(strings('create_password.alert.description'))
      this.onRefused(this.newPhoneField.error ?? '')
    }
    this.setSending(false)
  }

  private awaitCode({ uuid = '', length = CODE_LENGTH }: { uuid?: string; length?: number }): void {
    this.phoneConfirmUuid = uuid
    this.codeLength = length
    this.phoneConfirmationVisible = true
    this.cleanConfirmation()
    this.countdown.start()
  }

  /** Whoever has mistyped the number gets no code, and goes back to it. */
  correctNumber(): void {
    if (this.sending) return
    this.phoneConfirmationVisible = false
    this.countdown.timer.clear()
  }

  private get codeReady(): boolean {
    return this.phoneConfirmCode.length === this.codeLength
  }

  /** Still stands in the input, until the user types or some time has passed. */
  private get refusedCode(): string {
    return !this.phoneConfirmCodeField.isValid && this.codeReady ? this.phoneConfirmCode : ''
  }

  /** The last digit sends the code. */
  setPhoneConfirmCode(text: string): void {
    if (this.sending) return
    const code = typedCode(text, this.codeLength, this.refusedCode)
    if (code === this.phoneConfirmCode) return
    if (this.refusedCode) this.phoneConfirmCodeField.cleanError()
    this.phoneConfirmCode = code
    if (this.codeReady) void this.onConfirmCode()
  }

  async onConfirmCode(): Promise<void> {
    const { model, verifyPhone } = appProvider.application
    const phone = this.unmaskedNewPhoneNumber
    this.setSending(true)
    try {
      const confirmation = model.attempts.open(`phone number ${phone}`, text)
      await confirmation.make(
        this.isConfirmed,
        () => phone,
        () => verifyPhone(this),
      )
      model.profile.setPhone(phone)
      model.profile.setPhoneVerified(true)
      this.endConfirmation()
      this.onConfirmed(phone)
    } catch (error) {
      if (ApiError.isApiError(error) && error.details?.phone) this.refuseNumber(error)
      else this.refuseCode(error)
    }
    this.setSending(false)
  }

  /** A code counts once, so after a lost answer the right one would be refused. */
  private async isConfirmed(sent: string): Promise<boolean> {
    const { phone, phone_verified } = await appProvider.application.getProfile()
    return Boolean(phone_verified) && phone === sent
  }

  /** No other code would help: the number belongs to somebody else. */
  private refuseNumber(error: ApiError): void {
    this.setSending(false)
    this.cleanConfirmation()
    this.correctNumber()
    this.refuse(this.newPhoneField, error)
  }

  private endConfirmation(): void {
    this.phoneConfirmationVisible = false
    this.phoneConfirmUuid = ''
    this.cleanConfirmation()
    this.countdown.timer.clear()
  }

  async onResendCode(): Promise<void> {
    this.setSending(true)
    try {
      await appProvider.application.resendLoginCode(this.phoneConfirmUuid)
      this.cleanConfirmation()
      this.countdown.start()
    } catch (error) {
      this.refuseCode(error)
    }
    this.setSending(false)
  }

  private refuseCode(error: unknown): void {
    if (!ApiError.isApiError(error)) throw error
    this.refuse(this.phoneConfirmCodeField, error)
    appProvider.application.epoch.later(this.forgetRefusal, ERROR_SHOWN_FOR)
  }

  private refuse(field: ProxyField, error: ApiError): void {
    const reason = processErrorMessage({ error, app: appProvider.application })
    field.setError(reason)
    this.onRefused(reason)
  }

  private forgetRefusal(): void {
    if (this.refusedCode) this.phoneConfirmCode = ''
    this.phoneConfirmCodeField.cleanError()
  }

  private cleanConfirmation(): void {
    this.phoneConfirmCodeField.cleanError()
    this.phoneConfirmCode = ''
  }

  private setSending(sending: boolean): void {
    this.sending = sending
  }
}
