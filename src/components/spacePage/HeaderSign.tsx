import { StyleSheet, View } from 'react-native'
import { Icon } from '../../elements/Icon'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface HeaderSignProps {
  icon: GlyphName
  /** A place has corners. */
  squared?: boolean
}

/** Takes the place of the picture of whoever is blocked or gone. */
export const HeaderSign = ({ icon, squared }: HeaderSignProps) => (
  <View style={[styles.ground, squared && styles.squared]}>
    <Icon name={icon} size={aligned(46)} color={Theme.blueColor} />
  </View>
)

const styles = StyleSheet.create({
  ground: {
    width: aligned(80),
    height: aligned(80),
    borderRadius: aligned(40),
    backgroundColor: Theme.bgColor,
    alignItems: 'center',
    justifyContent: 'center',
  },
  squared: { borderRadius: aligned(10) },
})
