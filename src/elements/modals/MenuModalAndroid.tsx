/*
 * Draws a card with one touchable row per menu item, in the order given, and colours the label of
 * an item with a warning differently. Titles double as React keys, so they have to differ within a
 * menu. A row only calls its item's own onPress.
 */
import { ScrollView, StyleSheet } from 'react-native'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme, withOpacity } from '../../utils/theme'
import { AppText } from '../AppText'
import { Touchable } from '../Touchable'

/** An action menu in the middle of the screen. The back press and a tap beside it close it too. */
export const MenuModalAndroid = ({ menuItems }: { menuItems: readonly ModalMenuItem[] }) => (
  <ScrollView role="menu" alwaysBounceVertical={false} style={styles.card}>
    {menuItems.map(({ title, warning, onPress }) => (
      <Touchable key={title} role="menuitem" onPress={onPress} style={styles.row}>
        <AppText size={16} lineHeight={24} color={warning ? Theme.errorTextColor : Theme.mainDark}>
          {title.trim()}
        </AppText>
      </Touchable>
    ))}
  </ScrollView>
)

const { aligned } = Theme

/**
 * Without flexGrow 0 the ScrollView would stretch a short menu; past 90% of the height the rows
 * scroll instead.
 */
const styles = StyleSheet.create({
  card: {
    width: Theme.windowWidth - aligned(75),
    flexGrow: 0,
    maxHeight: '90%',
    backgroundColor: Theme.bgColor,
    borderRadius: aligned(8),
    boxShadow: `0 ${aligned(8)}px ${aligned(24)}px ${withOpacity(Theme.mainDark, 0.22)}`,
  },
  row: {
    minHeight: aligned(48),
    justifyContent: 'center',
    padding: aligned(12),
    paddingHorizontal: aligned(20),
  },
})
