import { StyleSheet, Text } from 'react-native'
import { keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Touchable } from '../Touchable'

/** Ends a search. */
export const CancelHintBlock = ({ onPress }: { onPress: () => void }) => (
  <Touchable {...keepsFocus} hitSlop={hitSlop} onPress={onPress} style={styles.block}>
    <Text maxFontSizeMultiplier={1.5} style={styles.text}>
      {strings('common.cancel')}
    </Text>
  </Touchable>
)

/** Leaves the other half of the gap to the control at the end of the input. */
const hitSlop = { ...Theme.smallElementsHitSlop, left: Theme.screenWidthPadding / 2 }

const styles = StyleSheet.create({
  block: { justifyContent: 'center', marginStart: Theme.screenWidthPadding },
  text: {
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize14,
    fontWeight: '500',
    color: Theme.blueH800Color,
  },
})
