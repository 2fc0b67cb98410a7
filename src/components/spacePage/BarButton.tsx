import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { Counter } from '../../elements/Counter'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { counterText } from '../../utils/counterText'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Disc, hasCoverLook } from './PageBar'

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
  /** What it does is on its way. */
  loading?: boolean
}

/** One of the buttons on top of a page. */
export const BarButton = (props: BarButtonProps) => {
  const {
    icon,
    onPress,
    label = iconLabel(icon),
    disc,
    color = Theme.tintColor,
    counter,
    disabled,
    loading,
  } = props
  return (
    <Touchable
      aria-label={[label, counterText(counter)].filter(Boolean).join(', ')}
      disabled={disabled || loading}
      aria-busy={Boolean(loading)}
      onPress={onPress}
      style={styles.button}
    >
      {disc && <Disc size={disc} />}
      {loading ? <Spinner aria-hidden /> : <Icon name={icon} size={Theme.fontSize16} color={color} />}
      <Counter value={counter} style={styles.counter} />
    </Touchable>
  )
}

/** At the edge of the bar, where a cover would hide its glyph. */
export const EdgeButton = observer(({ space, ...props }: BarButtonProps & { space: Space }) => (
  <BarButton {...props} disc={hasCoverLook(space) ? 30 : undefined} color={Theme.mainDark} />
))

const { aligned } = Theme

const styles = StyleSheet.create({
  button: {
    width: aligned(48),
    height: aligned(48),
    alignItems: 'center',
    justifyContent: 'center',
  },
  counter: {
    position: 'absolute',
    top: aligned(4),
    end: aligned(2),
    minWidth: aligned(16),
    height: aligned(16),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(8),
    backgroundColor: Theme.tintColor,
  },
})
