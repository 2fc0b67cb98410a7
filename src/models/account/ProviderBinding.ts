import { makeAutoObservable } from 'mobx'
import { IdentityProviders } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { ofDevice } from '../../core/failures'
import { deviceInfo } from '../../platform/deviceInfo'
import { googleSignIn } from '../../platform/googleSignIn'
import { strings } from '../../translations'

/** Adds a Google or Apple account as a way into the user's own. Nothing of it waits for a form to be saved. */
export class ProviderBinding {
  providerProcessing = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get title(): string {
    return strings(appProvider.application.model.profile.hasIdentityProvider ? 'email.change' : 'email.link')
  }

  setProviderProcessing(processing: boolean): void {
    this.providerProcessing = processing
  }

  /** Tells whether it is bound. */
  async bind(provider: IdentityProviders): Promise<boolean> {
    const { bindAppleAndroid, bindAppleIOS, bindGoogle } = appProvider.application
    if (this.providerProcessing) return false
    if (provider === IdentityProviders.Apple)
      return deviceInfo.platform === 'ios' ? bindAppleIOS(this) : bindAppleAndroid(this)
    // Whoever has signed in with Google before is asked again which account it is to be.
    googleSignIn.signOut().catch(ofDevice('Google'))
    return bindGoogle(this)
  }
}
