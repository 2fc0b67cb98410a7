import type { Captcha } from './types'

let token: string | undefined = 'passed'

export const captcha: Captcha = { getToken: async () => token }

/** What the next challenge gives; nothing, and the user has turned away from it. */
export const setCaptchaToken = (next: string | undefined): void => {
  token = next
}
