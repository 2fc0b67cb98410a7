import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface RoundButtonProps {
  icon?: GlyphName
  onPress?: () => unknown
  /** What a screen reader says, where the glyph alone does not tell it. */
  label?: string
}

/** An action that floats over a list or a page. */
export const RoundButton = observer(
  ({ icon = 'plus', onPress, label = iconLabel(icon) }: RoundButtonProps) => (
    <Touchable aria-label={label} onPress={onPress} style={styles.button}>
      <Icon name={icon} size={Theme.fontSize22} color={Theme.bgColor} style={styles.icon} />
    </Touchable>
  ),
)

const styles = StyleSheet.create({
  button: {
    height: aligned(44),
    minWidth: aligned(44),
    borderRadius: aligned(60),
    marginEnd: Theme.space8,
    backgroundColor: Theme.tintColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  icon: { width: Theme.space22, textAlign: 'center' },
})
