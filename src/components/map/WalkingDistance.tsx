/*
 * Puts a walking icon beside a distance that arrives as finished text, so rounding, units and
 * language are settled by the caller.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

/** How far it is from where the user stands. */
export const WalkingDistance = ({ distance }: { distance: string }) => (
  <View style={styles.row}>
    <Icon name="faWalking" size={Theme.fontSize14} color={Theme.grayIconColor} />
    <AppText size={13} color={Theme.darkGreyColor}>
      {distance}
    </AppText>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.aligned(4) },
})
