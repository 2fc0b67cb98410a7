/*
 * Draws a filled pill with a plus and the label for brands, and leaves what happens on a press to
 * the caller.
 */
import { StyleSheet } from 'react-native'
import { FittedText } from '../../../elements/FittedText'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import { isRTL, strings } from '../../../translations'
import { Theme } from '../../../utils/theme'

/** Opens the catalogue of brands. */
export const AddBrandButton = ({ onPress }: { onPress: () => unknown }) => (
  <Touchable onPress={onPress} style={styles.button}>
    <Icon name="plus" size={12} color={Theme.bgColor} />
    <FittedText numberOfLines={1} weight="500" color={Theme.bgColor}>
      {strings('common.brands')}
    </FittedText>
  </Touchable>
)

const { aligned } = Theme

/**
 * The width is a minimum, so a longer translation can widen the pill. isRTL is read once, when the
 * module loads. The radius of 16 is half the height of 32, which makes the ends round.
 */
const styles = StyleSheet.create({
  button: {
    minWidth: aligned(isRTL ? 108 : 98),
    height: aligned(32),
    paddingHorizontal: aligned(12),
    gap: aligned(6),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(16),
    backgroundColor: Theme.tintColor,
  },
})
