import { StyleSheet } from 'react-native'
import { Counter } from '../../elements/Counter'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Touchable } from '../../elements/Touchable'
import { counterText } from '../../utils/counterText'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Disc } from './PageBar'

interface BarButtonProps {
  icon: GlyphName
  onPress?: () => unknown
  /** What a screen reader says, where the glyph alone does not tell it. */
  label?: string
  /** The ground behind the glyph, in design units. */
  disc?: number
  color?: string
  counter?: number
  disabled?: boolean
}

/** One of the buttons on top of a page. */
export const BarButton = (props: BarButtonProps) => {
  const { icon, onPress, label = iconLabel(icon), disc, color = Theme.tintColor, counter, disabled } = props
  return (
    <Touchable
      aria-label={[label, counterText(counter)].filter(Boolean).join(', ')}
      disabled={disabled}
      onPress={onPress}
      style={styles.button}
    >
      {disc && <Disc size={disc} />}
      <Icon name={icon} size={Theme.fontSize16} color={color} />
      <Counter value={counter} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  button: {
    width: Theme.aligned(48),
    height: Theme.aligned(48),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
