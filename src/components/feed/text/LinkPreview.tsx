/*
 * Draws a link as a card: a picture or a network icon, then the title, if there is one, above the
 * address. Loading and picture failure are kept in the Link model. The picture's callbacks write
 * the failure there, and the observer redraws the card.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { CachedPicture } from '../../../elements/CachedPicture'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import type { Link } from '../../../models/feed/Link'
import { Theme } from '../../../utils/theme'

const { aligned } = Theme

interface LinkPreviewProps {
  link: Link
  onPress: (address: string) => unknown
}

/** What the page behind an address says of itself. */
export const LinkPreview = observer(({ link, onPress }: LinkPreviewProps) => {
  // A failed picture stays mounted while the icon is shown, so a later successful load can still
  // clear the flag.
  const { url, title, image, loading, errorImageLoading, setErrorImageLoading } = link
  // Nothing is drawn until loading ends, so no half-filled card appears.
  if (loading) return null
  return (
    <Touchable accessibilityRole="link" onPress={() => onPress(url)} style={styles.card}>
      <View style={styles.picture}>
        {(!image || errorImageLoading) && (
          <View style={styles.sign}>
            <Icon name="network" size={aligned(20)} color={Theme.blueGrayIconColor} />
          </View>
        )}
        {!!image && (
          <CachedPicture
            source={{ uri: image }}
            fit="cover"
            onLoad={() => setErrorImageLoading(false)}
            onError={() => setErrorImageLoading(true)}
          />
        )}
      </View>
      <View style={styles.texts}>
        {!!title && <AppText numberOfLines={1}>{title}</AppText>}
        <AppText numberOfLines={1} size={12} color={Theme.grayIconColor}>
          {url.replace(/^(https?|ftp|smtp):\/\//i, '')}
        </AppText>
      </View>
    </Touchable>
  )
})

/**
 * The hidden overflow cuts the picture to the card's rounded corners. The sign is placed
 * absolutely, so it takes no room beside the picture.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    marginHorizontal: aligned(15),
    marginBottom: Theme.space8,
    borderWidth: 1,
    borderColor: Theme.bgColorLightGray,
    borderRadius: Theme.space12,
    overflow: 'hidden',
  },
  picture: {
    width: aligned(50),
    minHeight: aligned(50),
    borderEndWidth: 1,
    borderEndColor: Theme.bgColorLightGray,
    backgroundColor: Theme.lightGrayColor,
  },
  sign: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  texts: {
    flex: 1,
    justifyContent: 'center',
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.space12,
  },
})
