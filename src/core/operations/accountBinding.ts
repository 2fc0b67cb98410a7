/*
 * Links a Google account, an Apple account or a phone number to the user. The provider methods
 * differ just in how they obtain a token; `bindProvider` runs that step and turns the outcome into
 * true or false, and `bindSocialProvider` sends the token and tells the user. A phone number takes
 * two calls, `bindPhone` and then `verifyPhone`, joined by the uuid on the form, and their errors
 * reach the caller.
 */
import { IdentityProviders, type Wire } from '../../api/ServerTypes'
import type { ProxyField } from '../../models/kit/ProxyField'
import { appleSignIn } from '../../platform/appleSignIn'
import type { AskApple } from '../../platform/appleSignIn/types'
import { googleSignIn } from '../../platform/googleSignIn'
import { strings } from '../../translations'
import { operations, unattended } from './operations'
import type { CodeRequester } from './signIn'

interface ProviderForm {
  setProviderProcessing(processing: boolean): void
}

interface PhoneForm extends CodeRequester {
  unmaskedNewPhoneNumber: string
  newPhoneField: ProxyField
  phoneConfirmUuid: string
  phoneConfirmCodeField: ProxyField
}

/** Further ways into the account of a user who is signed in. */
export const accountBindingOperations = operations({
  bindGoogle(form: ProviderForm): Promise<boolean> {
    return this.bindProvider(form, IdentityProviders.Google, async () => {
      // Stands before `signIn`: when this check fails, no sign-in is started, and `bindProvider`
      // logs the error and returns false.
      await googleSignIn.hasPlayServices()
      return (await googleSignIn.signIn())?.idToken
    })
  },

  bindAppleIOS(form: ProviderForm): Promise<boolean> {
    return this.bindApple(form, appleSignIn.onSheet)
  },

  bindAppleAndroid(form: ProviderForm): Promise<boolean> {
    return this.bindApple(form, appleSignIn.onPage)
  },

  bindApple(form: ProviderForm, ask?: AskApple): Promise<boolean> {
    // Both `ask` and its answer may be undefined; either gives no token, and so false without a
    // request.
    return this.bindProvider(form, IdentityProviders.Apple, async () => (await ask?.())?.identityToken)
  },

  /** Tells whether it is bound. The user has heard of a refusal; a provider that fails ends it quietly. */
  async bindProvider(
    form: ProviderForm,
    provider: IdentityProviders,
    obtainToken: () => Promise<string | undefined>,
  ): Promise<boolean> {
    form.setProviderProcessing(true)
    try {
      const token = await obtainToken()
      // No token is not an error here: nothing is logged, shown or sent, and `finally` still ends
      // the processing.
      if (!token) return false
      await this.bindSocialProvider(token, provider)
      return true
    } catch (error) {
      this.logger.error(`Can not bind ${provider}`, error)
      return false
    } finally {
      form.setProviderProcessing(false)
    }
  },

  async bindSocialProvider(token: string, provider: IdentityProviders): Promise<void> {
    try {
      // The last argument looks at the model, so it can tell of a link whose answer was lost only
      // after `getProfile` has refreshed the profile.
      const profile = await this.confirmed(
        this.api.call('bindIdentityProvider', { token, provider }),
        this.getProfile,
        () => this.model.profile.identityProvider === provider,
      )
      // The read is not awaited, so the message of success does not depend on it.
      if (!this.model.profile.setFromApi(profile)) unattended(this.getProfile())
      this.showSnackMessage(strings('email.linked'))
    } catch (error) {
      // Shown here, where the server's error is at hand, then thrown on so that `bindProvider`
      // logs it and returns false.
      this.showRefusal(error)
      throw error
    }
  },

  bindPhone(form: PhoneForm): Promise<Wire.Session> {
    // The unmasked number is sent, while the field goes along to carry a refusal.
    return this.requestCode(form.unmaskedNewPhoneNumber, form, form.newPhoneField)
  },

  verifyPhone({ phoneConfirmUuid, phoneConfirmCodeField }: PhoneForm): Promise<void> {
    // The code travels as `password`. The uuid must already be on the form, and be that of the
    // request which sent this code.
    return this.api.call('verifyPhone', { uuid: phoneConfirmUuid, password: phoneConfirmCodeField.value })
  },
})
