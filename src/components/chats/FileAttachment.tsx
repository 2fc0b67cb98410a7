/*
 * Draws a file of a message as a single line with a clip and its title, and opens its address on a
 * press. A file whose title is absent or empty gets the general word for files.
 */
import { StyleSheet } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { ChatAttachment } from '../../platform/chatService'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { Theme } from '../../utils/theme'

interface Props {
  file: ChatAttachment
  /**
   * Passed on to the touchable, which would otherwise keep a long press on the file from reaching
   * the message around it.
   */
  onLongPress?: () => void
}

/** A file of a message, which the device opens. */
export const FileAttachment = ({ file: { title, asset_url }, onLongPress }: Props) => (
  <Touchable
    accessibilityRole="link"
    onPress={() => checkUrlAndOpen(asset_url)}
    onLongPress={onLongPress}
    style={styles.file}
  >
    <Icon name="clip" size={Theme.fontSize18} color={Theme.tintColor} />
    <AppText numberOfLines={1} weight="600" style={styles.name}>
      {title || strings('common.files')}
    </AppText>
  </Touchable>
)

/**
 * The name may shrink, so a long one is cut off within the row instead of pushing past its edge.
 */
const styles = StyleSheet.create({
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space8,
    minHeight: Theme.aligned(44),
    paddingHorizontal: Theme.space12,
  },
  name: { flexShrink: 1 },
})
