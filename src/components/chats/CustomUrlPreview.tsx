/*
 * Draws a card for a link in a message, with the picture, title and short text that came with the
 * attachment. Each of the three may be absent, and the card shows what there is. A press opens the
 * page, while a long press is left to the owner of the message.
 */
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Touchable } from '../../elements/Touchable'
import type { ChatAttachment } from '../../platform/chatService'
import { openWebsite } from '../../utils/links'
import { Theme, withOpacity } from '../../utils/theme'

interface Props {
  link: ChatAttachment
  onLongPress?: () => void
}

/** What the page behind a link of a message says of itself. */
export const CustomUrlPreview = ({ link, onLongPress }: Props) => {
  const { title, text, image_url, thumb_url, og_scrape_url } = link
  // With || an empty image_url also falls through to the thumbnail, which ?? would not do.
  const picture = image_url || thumb_url
  // The address of the page comes first; without it the press opens the picture itself. When there
  // is no picture to set the card apart, a coloured line at the start of the texts does so.
  return (
    <Touchable
      accessibilityRole="link"
      onPress={() => openWebsite(og_scrape_url || picture || '')}
      onLongPress={onLongPress}
      style={styles.card}
    >
      {picture && <FastImageWithIndicator source={{ uri: picture }} style={styles.picture} />}
      <View style={[styles.texts, !picture && styles.withoutPicture]}>
        {title && (
          <AppText numberOfLines={1} weight="600">
            {title}
          </AppText>
        )}
        {text && (
          <AppText numberOfLines={3} size={12} lineHeight={16} color={withOpacity(Theme.mainDark, 0.8)}>
            {text}
          </AppText>
        )}
      </View>
    </Touchable>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  card: { width: aligned(256), overflow: 'hidden', paddingTop: aligned(8) },
  picture: { height: aligned(140), marginHorizontal: aligned(8), borderRadius: aligned(8) },
  texts: { padding: aligned(10), gap: aligned(2) },
  withoutPicture: {
    borderStartWidth: aligned(3),
    borderStartColor: Theme.linkColor,
    marginStart: aligned(8),
  },
})
