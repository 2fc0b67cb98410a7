/*
 * Offers a button for each identity provider and passes the pressed one to the binding, which does
 * the work. The buttons share the binding's one flag, so both show as loading whichever was
 * pressed.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { IdentityProviders } from '../../api/ServerTypes'
import type { ProviderBinding } from '../../models/account/ProviderBinding'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { LoginWithBlock } from '../signIn/LoginWithBlock'

interface ProfileSocialProviderBlockProps {
  /** Whoever shows the block covers itself while this is at work. */
  binding: ProviderBinding
  /**
   * Called after a successful bind only; the profile sheet closes its social step here.
   */
  onBound: () => void
}

/** The accounts that can become a way into the user's own. */
export const ProfileSocialProviderBlock = observer(
  ({ binding, onBound }: ProfileSocialProviderBlockProps) => {
    // `as const` keeps each row a tuple, so text, logo and provider have their own types when
    // taken apart.
    const providers = [
      ['login.google', ImageAssets.login_google, IdentityProviders.Google],
      ['login.apple', ImageAssets.login_apple, IdentityProviders.Apple],
    ] as const
    return (
      <View style={styles.providers}>
        {providers.map(([text, logo, provider]) => (
          <LoginWithBlock
            key={provider}
            text={strings(text)}
            imageSource={logo}
            loading={binding.providerProcessing}
            onPress={async () => {
              // A false answer leaves the block as it is, ready for another try.
              if (await binding.bind(provider)) onBound()
            }}
          />
        ))}
      </View>
    )
  },
)

const styles = StyleSheet.create({ providers: { gap: Theme.space12 } })
