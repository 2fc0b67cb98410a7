import { when } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { ofService } from '../../core/failures'
import type { CodeRequester } from '../../core/operations/signIn'
import { captcha } from '../../platform/captcha'

/** Stands before every request for a code. False when the user has turned away from the challenge, or gone elsewhere. */
export const passCaptcha = async (requester: CodeRequester): Promise<boolean> => {
  const isStillHere = appProvider.application.watcherOfCurrent()
  // Whoever is quick has typed the number before the screen knows.
  await when(() => !requester.loadingSettings)
  if (requester.otpRecaptchaRequired === undefined)
    await appProvider.application.getSystemSettings(requester).catch(ofService())
  if (!requester.otpRecaptchaRequired) return isStillHere()
  const token = await captcha.getToken()
  requester.setRecaptchaToken(token ?? '')
  return token !== undefined && isStillHere()
}
