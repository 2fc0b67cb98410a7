/*
 * Draws one row of a menu: its title, coloured as an error if the item is a warning, and a badge
 * if it has one. The row draws its own underline, which the list around it turns off for the last
 * row.
 */
import { StyleSheet, View } from 'react-native'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { FittedText } from '../FittedText'
import { Touchable } from '../Touchable'

interface Props {
  item: ModalMenuItem
  hideUnderline?: boolean
}

/**
 * `!!` turns an empty badge or a 0 into `false`, which draws nothing; a bare 0 would be rendered
 * as text outside a text element, which React Native does not allow.
 */
export const MenuItem = ({ item, hideUnderline }: Props) => (
  <Touchable role="menuitem" onPress={item.onPress} style={[styles.row, !hideUnderline && styles.underlined]}>
    <FittedText
      numberOfLines={1}
      size={16}
      weight={item.iosBold ? '700' : '500'}
      color={item.warning ? Theme.errorTextColor : Theme.appleGuidelineTextColor}
    >
      {item.title.trim()}
    </FittedText>
    {!!item.badge && (
      <View style={styles.badge}>
        <AppText allowFontScaling={false} size={12} weight="600" color={Theme.bgColor}>
          {item.badge}
        </AppText>
      </View>
    )}
  </Touchable>
)

const { aligned } = Theme

/**
 * The badge's least width equals its height and its radius is half of that, so one digit sits in a
 * circle and longer text stretches it into a pill.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: aligned(8),
    height: aligned(60),
    paddingHorizontal: Theme.space16,
  },
  underlined: { borderBottomWidth: aligned(1), borderBottomColor: Theme.borderGreyColor },
  badge: {
    minWidth: aligned(20),
    height: aligned(20),
    paddingHorizontal: aligned(6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(10),
    backgroundColor: Theme.tintColor,
  },
})
