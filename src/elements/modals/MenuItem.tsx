import { StyleSheet, Text, View } from 'react-native'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme } from '../../utils/theme'
import { FittedText } from '../FittedText'
import { Touchable } from '../Touchable'

interface Props {
  item: ModalMenuItem
  hideUnderline?: boolean
  /** In design units. */
  itemHeight?: number
}

export const MenuItem = ({ item, hideUnderline, itemHeight = 60 }: Props) => (
  <Touchable
    role="menuitem"
    onPress={item.onPress}
    style={[styles.row, { height: Theme.aligned(itemHeight) }, !hideUnderline && styles.underlined]}
  >
    <FittedText
      numberOfLines={1}
      style={[styles.title, item.iosBold && styles.bold, item.warning && styles.warning]}
    >
      {item.title.trim()}
    </FittedText>
    {!!item.badge && (
      <View style={styles.badge}>
        <Text allowFontScaling={false} style={styles.count}>
          {item.badge}
        </Text>
      </View>
    )}
  </Touchable>
)

const { aligned } = Theme

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: aligned(8),
    paddingHorizontal: Theme.space16,
  },
  underlined: { borderBottomWidth: aligned(1), borderBottomColor: Theme.borderGreyColor },
  title: {
    flexShrink: 1,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    fontWeight: '500',
    color: Theme.appleGuidelineTextColor,
  },
  bold: { fontWeight: '700' },
  warning: { color: Theme.errorTextColor },
  badge: {
    minWidth: aligned(20),
    height: aligned(20),
    paddingHorizontal: aligned(6),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(10),
    backgroundColor: Theme.tintColor,
  },
  count: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize12,
    fontWeight: '600',
    color: Theme.bgColor,
  },
})
