import { StyleSheet } from 'react-native'
import { isRTL, strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { FittedText } from '../../FittedText'
import { Icon } from '../../Icon'
import { Touchable } from '../../Touchable'

/** Opens the catalogue of brands. */
export const AddBrandButton = ({ onPress }: { onPress: () => unknown }) => (
  <Touchable onPress={onPress} style={styles.button}>
    <Icon name="plus" size={12} color={Theme.bgColor} />
    <FittedText numberOfLines={1} style={styles.text}>
      {strings('common.brands')}
    </FittedText>
  </Touchable>
)

const { aligned } = Theme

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
  text: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    fontWeight: '500',
    color: Theme.bgColor,
  },
})
