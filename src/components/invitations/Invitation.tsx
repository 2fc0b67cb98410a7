/*
 * Shows the space that an invitation came from, with its avatar, name and brand. It takes no
 * props: all of it is read from the application's inviteCtrl, so the block fades in once a space
 * is there and is absent without one.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BrandChips } from '../../elements/BrandChips'
import { fadeIn } from '../../elements/modals/motion'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'

/** Who has brought the user here. */
export const Invitation = observer(() => {
  const { space, brand, spaceInviteData } = appProvider.application.model.inviteCtrl
  if (!space) return null
  // The flag is compared as the string "true", so a boolean would not match. Missing invite data
  // gives the wording for a space.
  const isFromPerson = spaceInviteData?.isProfile === 'true'
  return (
    <Animated.View entering={fadeIn} style={styles.invitation}>
      <AppText color={Theme.darkGreyColor}>
        {strings(isFromPerson ? 'login.profile.invite' : 'login.space.invite')}
      </AppText>
      <View style={styles.space}>
        <SpaceAvatar space={space} size="medium" />
        <View style={styles.names}>
          <AppText numberOfLines={2} size={16} weight="600">
            {space.name}
          </AppText>
          {brand && <BrandChips brandName={brand.shortName} />}
        </View>
      </View>
    </Animated.View>
  )
})

/**
 * The row is no wider than its parent and the names may shrink, so a long name wraps to two lines
 * and is then cut, and doesn't push past the edge.
 */
const styles = StyleSheet.create({
  invitation: { marginTop: Theme.space24, gap: Theme.space14, alignItems: 'center' },
  space: { maxWidth: '100%', flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  names: { flexShrink: 1, gap: Theme.space8 },
})
