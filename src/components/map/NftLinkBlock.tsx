/*
 * A row that looks and is announced as a link, with an icon and label at one end and an arrow at
 * the other. Where it leads is up to the caller: SpaceMapInfoBlock passes a press handler that
 * opens the website of the space.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Touchable, type TouchableProps } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/**
 * Only these two can be set from outside. They are spread before the role and the style, which
 * therefore stay as given here.
 */
interface NftLinkBlockProps extends Pick<TouchableProps, 'onPress' | 'useGestureHandler'> {}

/** Leads to the gallery of a space that sells digital art. */
export const NftLinkBlock = (props: NftLinkBlockProps) => (
  <Touchable {...props} accessibilityRole="link" style={styles.row}>
    <View style={styles.name}>
      <Icon name="language" size={Theme.aligned(20)} color={Theme.tintColor} />
      <AppText numberOfLines={1} weight="500" color={Theme.tintColor} style={styles.text}>
        {strings('space.nft.gallery.link')}
      </AppText>
    </View>
    <Icon name="arrow_link" size={Theme.fontSize16} color={Theme.tintColor} />
  </Touchable>
)

/**
 * Both the name and its text may shrink, so a long label is cut to one line instead of pushing the
 * arrow out of the row.
 */
const styles = StyleSheet.create({
  row: {
    height: Theme.aligned(44),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  text: { flexShrink: 1 },
})
