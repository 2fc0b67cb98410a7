import { StyleSheet, View } from 'react-native'
import { LICENSE_URL, PRIVACY_POLICY_URL } from '../core/config'
import { strings } from '../translations'
import { checkUrlAndOpen } from '../utils/links'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { Touchable } from './Touchable'

const { aligned } = Theme

const links = [
  ['common.privacy', PRIVACY_POLICY_URL],
  ['common.terms', LICENSE_URL],
] as const

/** The two legal pages, at the foot of the screens that lead to an account. */
export const PrivacyLicenseBlock = () => (
  <View style={styles.block}>
    {links.map(([text, address], at) => (
      <Touchable
        key={text}
        accessibilityRole="link"
        // Away from each other, so that neither takes the other's touches.
        hitSlop={{ ...Theme.smallElementsHitSlop, [at === 0 ? 'bottom' : 'top']: 0 }}
        onPress={() => checkUrlAndOpen(address)}
      >
        <AppText size={13} weight="500" lineHeight={16} color={Theme.grayIconColor} style={styles.link}>
          {strings(text)}
        </AppText>
      </Touchable>
    ))}
  </View>
)

const styles = StyleSheet.create({
  block: { alignItems: 'center', marginBottom: aligned(46) },
  link: { marginVertical: Theme.space8 },
})
