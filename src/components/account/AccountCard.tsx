/*
 * Draws the head of the account page in two forms: one for a personal profile, one for a business
 * without such a profile. The first takes its data from the application's model and draws again
 * when that changes; `signInOf` picks the name and logo to show under the person's name, and
 * `SignInName` draws them. The second has fixed texts and a button that leads to verification.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { IdentityProviders, SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { AvatarDummy } from '../../elements/avatars/AvatarDummy'
import { SpaceAvatarDummy } from '../../elements/avatars/SpaceAvatarDummy'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Decoration } from '../../elements/Decoration'
import type { Profile } from '../../models/account/Profile'
import { strings } from '../../translations'
import { getFormattedPhone } from '../../translations/countries'
import { fullName } from '../../utils/fullName'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { ProfilePublicSelector } from './ProfilePublicSelector'

const { aligned } = Theme

/** Who is signed in, and how; and whether others see them on the map. */
export const AccountCard = observer(() => {
  // The whole profile goes to `signInOf`, which reads its fields while this card renders. The card
  // therefore follows those fields too, and `SignInName` gets plain values and need not be an
  // observer.
  const { profile } = appProvider.application.model
  // With a space, the picture and its substitute come from the space, but the name stays that of
  // the person.
  const { avatar, firstName, lastName, space } = profile
  return (
    <View style={styles.card}>
      <View style={styles.person}>
        <AvatarBlock
          image={space ? space.avatar : avatar}
          size="medium"
          renderDummy={size =>
            space ? <SpaceAvatarDummy space={space} size={size} /> : <AvatarDummy icon="user" size={size} />
          }
        />
        <View style={styles.texts}>
          <AppText role="heading" size={18} weight="700" lineHeight={22}>
            {fullName(firstName, lastName)}
          </AppText>
          <SignInName {...signInOf(profile)} />
        </View>
      </View>
      <View style={styles.visibility}>
        <ProfilePublicSelector fullWidth />
      </View>
    </View>
  )
})

/** What the account is entered with, and the logo of that. */
const signInOf = ({ identityProvider, email, phone, countryCode }: Profile) => {
  // The provider alone is not enough: without an email there is nothing to show beside its logo,
  // and the choice falls through to the phone. An account with Google, no email and a phone gets
  // the formatted number and the phone logo.
  if (email && identityProvider === IdentityProviders.Google)
    return { name: email, logo: ImageAssets.login_google }
  if (email && identityProvider === IdentityProviders.Apple)
    return { name: email, logo: ImageAssets.login_apple }
  // Without a phone the name stays empty, and `SignInName` then draws nothing, the logo included.
  return { name: phone && getFormattedPhone(countryCode, phone), logo: ImageAssets.phone_login }
}

const SignInName = ({ name, logo }: ReturnType<typeof signInOf>) =>
  name ? (
    <View style={styles.signIn}>
      <Decoration source={logo} style={styles.logo} />
      <AppText
        numberOfLines={1}
        ellipsizeMode="middle"
        color={Theme.darkGrayIconColor}
        style={styles.signInName}
      >
        {name}
      </AppText>
    </View>
  ) : null

/** A business has no page of its own to show on the map, and may get one. */
export const BusinessAccountCard = () => {
  const { model, navigateToVerification } = appProvider.application
  const createProfile = () => {
    // The type of space is set before the screen changes, so verification finds it there when it
    // opens.
    model.verificationCtrl.setSpaceType(SpaceType.SelfEmployed)
    return navigateToVerification()
  }
  return (
    <View style={styles.card}>
      <View style={styles.person}>
        <AvatarDummy icon="user" size="medium" />
        <View style={styles.texts}>
          <AppText role="heading" size={16} weight="700" lineHeight={20}>
            {strings('profile.error')}
          </AppText>
          <AppText color={Theme.darkGrayIconColor}>{strings('profile.add')}</AppText>
        </View>
      </View>
      {/* The first letter of "сreate" is Cyrillic in every table of texts. */}
      <ButtonOutlined text={strings('profile.сreate.personal')} onPress={createProfile} />
    </View>
  )
}

/**
 * `texts` takes the width that the avatar leaves, and inside it `signInName` may shrink but the
 * logo may not. A long address is thus cut in its middle, which keeps its beginning and its domain
 * in view.
 */
const styles = StyleSheet.create({
  card: { gap: Theme.space16, paddingVertical: Theme.space12 },
  person: { flexDirection: 'row', alignItems: 'center', gap: Theme.space14 },
  texts: { flex: 1, gap: aligned(4) },
  signIn: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  logo: { flexShrink: 0, width: aligned(16), height: aligned(16) },
  /** A number or an address runs from left to right in every language. */
  signInName: { flexShrink: 1, writingDirection: 'ltr' },
  visibility: {
    paddingHorizontal: Theme.space8,
    borderRadius: Theme.space12,
    backgroundColor: Theme.lightGrayColor,
  },
})
