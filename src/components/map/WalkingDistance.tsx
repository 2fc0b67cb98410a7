import { StyleSheet, Text, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

/** How far it is from where the user stands. */
export const WalkingDistance = ({ distance }: { distance: string }) => (
  <View style={styles.row}>
    <Icon name="faWalking" size={Theme.fontSize14} color={Theme.grayIconColor} />
    <Text maxFontSizeMultiplier={1.5} style={styles.text}>
      {distance}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.aligned(4) },
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize13,
    color: Theme.darkGreyColor,
  },
})
