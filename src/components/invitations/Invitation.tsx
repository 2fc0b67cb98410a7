import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { BrandChips } from '../../elements/BrandChips'
import { fadeIn } from '../../elements/modals/motion'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'

/** Who has brought the user here. */
export const Invitation = observer(() => {
  const { space, brand, spaceInviteData } = appProvider.application.model.inviteCtrl
  if (!space) return null
  const isFromPerson = spaceInviteData?.isProfile === 'true'
  return (
    <Animated.View entering={fadeIn} style={styles.invitation}>
      <Text maxFontSizeMultiplier={1.5} style={styles.text}>
        {strings(isFromPerson ? 'login.profile.invite' : 'login.space.invite')}
      </Text>
      <View style={styles.space}>
        <SpaceAvatar space={space} size="medium" />
        <View style={styles.names}>
          <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={styles.name}>
            {space.name}
          </Text>
          {brand && <BrandChips brandName={brand.shortName} />}
        </View>
      </View>
    </Animated.View>
  )
})

const styles = StyleSheet.create({
  invitation: { marginTop: Theme.space24, gap: Theme.space14, alignItems: 'center' },
  text: { fontFamily: Theme.fontFamilyRegular, fontSize: Theme.fontSize14, color: Theme.darkGreyColor },
  space: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  names: { flexShrink: 1, gap: Theme.space8 },
  name: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    fontWeight: '600',
    color: Theme.mainDark,
  },
})
