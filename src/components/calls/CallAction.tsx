/*
 * Draws one action of a call as a round touchable with an icon, and its label as text below. The
 * same props decide how it looks and what a screen reader hears: a given isOn makes it a switch,
 * and its absence a plain button. The incoming call and the tool bar place these next to each
 * other, where flex gives them equal widths.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { GlyphName } from '../../utils/glyphs'
import { Theme, withOpacity } from '../../utils/theme'

const { aligned } = Theme

/**
 * Made up of the button's 60, the gap of 6 and one label line of 18, which is 84. Callers add it
 * to their bottom offset to place the snack bar, so change it together with those sizes.
 */
export const ACTION_HEIGHT = aligned(84)

interface CallActionProps {
  icon: GlyphName
  /**
   * Read out for the button itself, so the visible text is hidden from screen readers and not
   * heard twice.
   */
  label: string
  onPress(): unknown
  /** Of the button; it is see-through otherwise. */
  color?: string
  /** What can be on and off says which it is. */
  isOn?: boolean
  /**
   * Follows isOn unless given. Passing it alone lights the button up but leaves it a plain button
   * without a checked state.
   */
  isHighlighted?: boolean
  /** The receiver is taken up, not put down. */
  isLifted?: boolean
  disabled?: boolean
}

/** A round button of a call, with its name below. */
export const CallAction = (props: CallActionProps) => {
  const { icon, label, onPress, color, isOn, isHighlighted = isOn, isLifted, disabled } = props
  return (
    <View style={styles.item}>
      <Touchable
        aria-label={label}
        accessibilityRole={isOn !== undefined ? 'switch' : 'button'}
        aria-checked={isOn}
        disabled={disabled}
        onPress={onPress}
        style={[
          styles.button,
          isHighlighted && styles.highlighted,
          color !== undefined && { backgroundColor: color },
          disabled && styles.disabled,
        ]}
      >
        <Icon
          name={icon}
          size={aligned(32)}
          color={isHighlighted ? Theme.mainDark : Theme.bgColor}
          style={isLifted && styles.lifted}
        />
      </Touchable>
      <AppText
        aria-hidden
        size={13}
        lineHeight={18}
        maxFontSizeMultiplier={1}
        color={Theme.bgColor}
        style={styles.label}
      >
        {label}
      </AppText>
    </View>
  )
}

/**
 * Order counts where the button combines these: highlighted replaces the faint background, and an
 * explicit color replaces both.
 */
const styles = StyleSheet.create({
  item: { flex: 1, alignItems: 'center' },
  button: {
    width: aligned(60),
    height: aligned(60),
    borderRadius: aligned(30),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: withOpacity(Theme.bgColor, 0.25),
  },
  highlighted: { backgroundColor: Theme.bgColor },
  disabled: { opacity: 0.5 },
  lifted: { transform: [{ rotate: '-135deg' }] },
  label: { marginTop: aligned(6), textAlign: 'center' },
})
