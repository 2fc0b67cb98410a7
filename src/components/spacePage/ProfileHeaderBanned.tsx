import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Takes the place of a blocked person's picture. */
export const ProfileHeaderBanned = () => (
  <View style={styles.header}>
    <View style={styles.circle}>
      <Icon name="blocked_user" size={aligned(46)} color={Theme.blueColor} />
    </View>
  </View>
)

const styles = StyleSheet.create({
  header: { height: 90, alignItems: 'center', justifyContent: 'center' },
  circle: {
    width: aligned(80),
    height: aligned(80),
    borderRadius: aligned(40),
    backgroundColor: Theme.bgColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
})
