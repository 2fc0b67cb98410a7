import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { counterText } from '../../utils/counterText'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Counter } from '../Counter'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { Touchable } from '../Touchable'

const { aligned } = Theme

export interface HeaderItem {
  icon?: GlyphName
  onPress?: () => unknown
  /** A badge on the glyph; 0 shows none. */
  counter?: number
  color?: string
  /** Takes the place of the glyph's usual style. */
  style?: StyleProp<TextStyle>
  /** What a screen reader says, where the glyph alone does not tell it. */
  label?: string
}

interface HeaderIconItemProps extends HeaderItem {
  /** Keeps the glyph level with the first line of a title of several. */
  withSpacer?: boolean
}

export const HeaderIconItem = ({
  icon,
  onPress,
  counter,
  color,
  style,
  label,
  withSpacer,
}: HeaderIconItemProps) => (
  <Touchable
    aria-label={[label ?? (icon && iconLabel(icon)), counterText(counter)].filter(Boolean).join(', ')}
    hitSlop={Theme.smallElementsHitSlop}
    onPress={onPress}
    style={styles.item}
  >
    {withSpacer && <View style={styles.spacer} />}
    {icon && <Icon name={icon} color={color} style={style} />}
    <Counter value={counter} />
  </Touchable>
)

const styles = StyleSheet.create({
  item: { width: aligned(30) },
  spacer: { height: aligned(8) },
})
