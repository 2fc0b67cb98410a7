import { StyleSheet, Text, View } from 'react-native'
import { LICENSE_URL, PRIVACY_POLICY_URL } from '../core/config'
import { strings } from '../translations'
import { checkUrlAndOpen } from '../utils/links'
import { Theme } from '../utils/theme'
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
        <Text maxFontSizeMultiplier={1.5} style={styles.link}>
          {strings(text)}
        </Text>
      </Touchable>
    ))}
  </View>
)

const styles = StyleSheet.create({
  block: { alignItems: 'center', marginBottom: aligned(46) },
  link: {
    marginVertical: Theme.space8,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize13,
    lineHeight: aligned(16),
    fontWeight: '500',
    color: Theme.grayIconColor,
  },
})
