/*
 * Draws the word for cancelling as a button that runs onPress. The keepsFocus props are spread
 * first, so the ones written after them win. The text grows with the system's font size, but to
 * 1.5 times at most.
 */
import { StyleSheet, Text } from 'react-native'
import { keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Touchable } from '../Touchable'

/** Ends a search. */
export const CancelHintBlock = ({ onPress }: { onPress: () => void }) => (
  <Touchable {...keepsFocus} hitSlop={Theme.buttonsHitSlop} onPress={onPress} style={styles.block}>
    <Text maxFontSizeMultiplier={1.5} style={styles.text}>
      {strings('common.cancel')}
    </Text>
  </Touchable>
)

const styles = StyleSheet.create({
  block: { justifyContent: 'center', marginStart: Theme.screenWidthPadding },
  text: {
    fontFamily: Theme.fontFamilyInter,
    fontSize: Theme.fontSize14,
    fontWeight: '500',
    color: Theme.blueH800Color,
  },
})
