import {
  Recaptcha,
  RecaptchaAction,
  type RecaptchaClient,
} from '@google-cloud/recaptcha-enterprise-react-native'
import type { Captcha } from './types'

/** One serves the whole process. */
let client: RecaptchaClient | undefined

/** A phone judges by itself and shows no challenge. */
export const captcha: Captcha = {
  async getToken(siteKey) {
    client ??= await Recaptcha.fetchClient(siteKey)
    return client.execute(RecaptchaAction.LOGIN())
  },
}
