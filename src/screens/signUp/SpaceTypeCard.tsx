/*
 * Draws a tappable card for one account type and starts the onboarding with it. The type picks the
 * texts and the picture from a table, and a tap stores it in verificationCtrl before navigating.
 * The info icon is a sibling of the touchable card and not a child, so it has its own press and
 * explains the type without choosing it.
 */
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Decoration } from '../../elements/Decoration'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/**
 * Each type the card is used with needs an entry here, or reading it fails. Community, for
 * example, gives 'common.space' with the space_empty icon.
 */
const cards = {
  [SpaceType.SelfEmployed]: {
    title: 'common.personal',
    text: 'registration.profile',
    // A function because styles is declared further down: building the element while this table is
    // created would read styles too early and throw.
    picture: () => <Decoration source={ImageAssets.request_profile_empty} style={styles.picture} />,
  },
  [SpaceType.Community]: {
    title: 'common.space',
    text: 'registration.space',
    picture: () => <Icon name="space_empty" size={aligned(68)} color={Theme.lightPurple} />,
  },
}

/** One kind of account to set up, and the way to an explanation of it. */
export const SpaceTypeCard = ({ type }: { type: SpaceType }) => {
  const { model, navigateToOnboarding, showAccountTypeInfo } = appProvider.application
  const { title, text, picture } = cards[type]
  const choose = () => {
    // Stored before navigating, so the type is already set when the onboarding opens.
    model.verificationCtrl.setSpaceType(type)
    navigateToOnboarding()
  }
  return (
    <View>
      <Touchable style={styles.card} onPress={choose}>
        {picture()}
        <AppText maxFontSizeMultiplier={1.2} size={18} weight="700" style={styles.title}>
          {strings(title)}
        </AppText>
        <AppText maxFontSizeMultiplier={1.2} color={Theme.darkGreyColor} style={styles.text}>
          {strings(text)}
        </AppText>
        <View style={styles.arrow}>
          <Icon name="next" size={aligned(18)} color={Theme.tintColor} />
        </View>
      </Touchable>
      <View style={styles.info}>
        <Icon
          name="infoRound"
          size={aligned(20)}
          color={Theme.lightPurple}
          aria-label={`${iconLabel('infoRound')} ${strings(title)}`}
          onPress={() => showAccountTypeInfo(type)}
        />
      </View>
    </View>
  )
}

/**
 * Shared by the info icon and the arrow so that they sit at the same height in opposite corners.
 * Using start and end, they swap sides in a right-to-left language.
 */
const corner = { position: 'absolute', top: Theme.space16 } as const

/**
 * The card's height is fixed whatever its text, which is why its texts limit their growth with the
 * system font size to 1.2.
 */
const styles = StyleSheet.create({
  card: {
    height: aligned(200),
    padding: Theme.space16,
    borderRadius: Theme.space20,
    backgroundColor: Theme.bgColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  picture: { width: aligned(68), height: aligned(68) },
  title: { marginTop: Theme.space16, textAlign: 'center' },
  text: { marginTop: Theme.space8, textAlign: 'center' },
  info: { ...corner, start: Theme.space16 },
  arrow: { ...corner, end: Theme.space16 },
})
