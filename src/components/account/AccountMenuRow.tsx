/*
 * Draws one pressable line of the account menu: a glyph, its text, a counter and an arrow, with
 * the press handed on to `onPress`.
 */
import { StyleSheet } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Counter } from '../../elements/Counter'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface AccountMenuRowProps {
  icon: GlyphName
  text: string
  /** What waits there for the user. */
  counter?: number
  onPress: () => unknown
}

export const AccountMenuRow = ({ icon, text, counter, onPress }: AccountMenuRowProps) => (
  <Touchable onPress={onPress} style={styles.row}>
    <Icon name={icon} size={aligned(20)} color={Theme.tintColor} style={styles.icon} />
    <AppText size={16} lineHeight={20} style={styles.text}>
      {text}
    </AppText>
    <Counter value={counter} style={styles.badge} />
    <Icon name="next" size={aligned(14)} color={Theme.textSecondaryGray} />
  </Touchable>
)

/**
 * The icon's box is wider than its glyph, 24 against 20, so texts start at the same place in each
 * row whatever the glyph. `text` takes the free width and pushes the badge and the arrow to the
 * end. The badge's radius is half its height, which makes it a circle at its least width and a
 * pill when wider.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: aligned(48),
    gap: Theme.space14,
    paddingVertical: Theme.space8,
  },
  icon: { width: aligned(24), textAlign: 'center' },
  text: { flex: 1 },
  badge: {
    minWidth: aligned(20),
    height: aligned(20),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(10),
    backgroundColor: Theme.tintColor,
  },
})
