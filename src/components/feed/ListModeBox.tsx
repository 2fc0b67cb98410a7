/*
 * Draws two round buttons side by side, of which the one that matches the current mode is filled.
 * The box keeps no state: a press only reports the value through onSelect, and the look changes
 * when the parent passes another mode. Mode holds the values that both sides exchange.
 */
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Posts one under the other, or only their pictures. */
export const Mode = { Feed: 0, Grid: 1 } as const
/**
 * Has to be kept in step with the object above: a third look needs its number in both.
 */
export type Mode = 0 | 1

interface ListModeBoxProps {
  mode: Mode
  onSelect: (mode: Mode) => void
  /**
   * Changes only the glyph and the spoken label of the right button, which still selects
   * Mode.Feed.
   */
  rightIcon: GlyphName
}

/** What a screen reader says of each look. */
const labels: Partial<Record<GlyphName, readonly string[]>> = {
  grid: ['common.photo'],
  feed: ['common.posts'],
  star: ['people.top ', 'space.top'],
}

/** Switches a list of posts between its two looks. */
export const ListModeBox = ({ mode, onSelect, rightIcon }: ListModeBoxProps) => {
  // A glyph without an entry in labels gets no spoken label, and one with two entries gets both,
  // joined by a comma. Pressing the chosen button calls onSelect again with the same value.
  const button = (value: Mode, icon: GlyphName) => (
    <Touchable
      accessibilityRole="radio"
      aria-checked={mode === value}
      aria-label={labels[icon]?.map(label => strings(label)).join(', ')}
      onPress={() => onSelect(value)}
      style={[styles.button, mode === value && styles.chosen]}
    >
      <Icon
        name={icon}
        size={Theme.fontSize14}
        color={mode === value ? Theme.bgColor : Theme.grayIconColor}
      />
    </Touchable>
  )
  return (
    <View role="radiogroup" style={styles.box}>
      {button(Mode.Grid, 'grid')}
      {button(Mode.Feed, rightIcon)}
    </View>
  )
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    padding: aligned(2),
    borderRadius: aligned(60),
    backgroundColor: Theme.lightGrayColor,
  },
  button: {
    width: aligned(44),
    height: aligned(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(60),
  },
  chosen: { backgroundColor: Theme.tintColor },
})
