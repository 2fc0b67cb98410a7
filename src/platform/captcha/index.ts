import {
  Recaptcha,
  RecaptchaAction,
  type RecaptchaClient,
} from '@google-cloud/recaptcha-enterprise-react-native'
import { RECAPTCHA_SITE_KEY } from '../../core/config'
import type { Captcha } from './types'

/** One serves the whole process. */
let client: RecaptchaClient | undefined

/** A phone judges by itself and shows no challenge. */
export const captcha: Captcha = {
  async getToken() {
    client ??= await Recaptcha.fetchClient(RECAPTCHA_SITE_KEY)
    return client.execute(RecaptchaAction.LOGIN())
  },
}
