/*
 * Draws the top row of a sheet: an optional icon, the title and a button that calls onClose. The
 * box of the title takes all the width left over, even without a title, and so keeps the button at
 * the end.
 */
import { StyleSheet, View } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'
import { iconLabel } from '../iconLabel'
import { SheetTitle } from '../infoSheet/SheetTitle'
import { Touchable } from '../Touchable'

interface SheetHeaderProps {
  title?: string
  titleIcon?: GlyphName
  /**
   * Puts an empty box before the title to balance the close icon; otherwise the title aligns with
   * the start of its text direction.
   */
  centered?: boolean
  onClose(): void
}

/** What a sheet is about, and the way out of it. */
export const SheetHeader = ({ title, titleIcon, centered, onClose }: SheetHeaderProps) => (
  <View style={styles.header}>
    {titleIcon && <Icon name={titleIcon} size={aligned(20)} color={Theme.blueGrayIconColor} />}
    {centered && <View style={styles.counterweight} />}
    <View style={styles.title}>
      {title && <SheetTitle style={!centered && styles.start}>{title}</SheetTitle>}
    </View>
    <Touchable aria-label={iconLabel('close')} hitSlop={closeArea} onPress={onClose}>
      <Icon name="close" size={CLOSE} color={Theme.grayIconColor} />
    </Touchable>
  </View>
)

const { aligned } = Theme

/**
 * Shared by the icon and the counterweight, which must stay equally wide.
 */
const CLOSE = aligned(16)

/** Reaches up, since the text begins right below. */
const closeArea = { ...Theme.smallElementsHitSlop, top: Theme.space20 }

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space10,
    paddingTop: Theme.space20,
    paddingBottom: Theme.space8,
    paddingHorizontal: Theme.space16,
  },
  counterweight: { width: CLOSE },
  title: { flex: 1 },
  start: { textAlign: 'auto' },
})
