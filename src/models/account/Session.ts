import { makeAutoObservable } from 'mobx'
import { number, oneOf, record, text } from '../../api/records/shape'
import { OtpMethod, type Wire } from '../../api/ServerTypes'
import { keepSecret, type Secrets } from './secrets'

const SavedSession = record({
  uuid: text,
  expired_at: text,
  codeLength: number,
  method: oneOf(OtpMethod),
  access_token: text,
  refresh_token: text,
})

const CODE_LENGTH = 4

/** Whether somebody is signed in, and the one-time code on its way to them. */
export class Session {
  uuid = ''
  expiredAt = ''
  codeLength = CODE_LENGTH
  method: OtpMethod = OtpMethod.CALL
  accessToken = ''
  refreshToken = ''
  /** How often anybody has tried to sign in, and the last of the attempts that has let them in. */
  attempts = 0
  lastSuccess = 0

  constructor(code?: Wire.Session) {
    makeAutoObservable(this, { attempts: false, lastSuccess: false }, { autoBind: true })
    this.setFromApi(code)
  }

  get isAuthorized(): boolean {
    return this.accessToken !== ''
  }

  setFromApi(code?: Wire.Session): void {
    if (!code) return
    this.uuid = code.uuid ?? ''
    this.expiredAt = code.expired_at ?? ''
    this.codeLength = code.length ?? CODE_LENGTH
    this.method = code.method ?? OtpMethod.CALL
  }

  setTokens(tokens?: Wire.AccessTokens): void {
    if (!tokens) return
    this.accessToken = tokens.access_token ?? ''
    this.refreshToken = tokens.refresh_token ?? ''
    keepSecret('accessToken', this.accessToken)
    keepSecret('refreshToken', this.refreshToken)
  }

  serialize() {
    return {
      uuid: this.uuid,
      expired_at: this.expiredAt,
      codeLength: this.codeLength,
      method: this.method,
    }
  }

  load(stored: unknown, secrets: Secrets = {}): void {
    const saved = SavedSession(stored)
    if (!saved) return
    this.setFromApi({ ...saved, length: saved.codeLength })
    // State files of earlier versions held the tokens themselves.
    if (saved.access_token) this.setTokens(saved)
    else {
      this.accessToken = secrets.accessToken ?? ''
      this.refreshToken = secrets.refreshToken ?? ''
    }
  }

  clear(): void {
    this.setFromApi({})
    this.setTokens({})
  }
}
