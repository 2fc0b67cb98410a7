/*
 * Draws the closing card of a strip, which is one single touch area around a picture, a line of
 * text and a link.
 */
import { Image, StyleSheet } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import { strings } from '../../../translations'
import { ImageAssets } from '../../../utils/imageAssets'
import { Theme } from '../../../utils/theme'

/**
 * The title comes already translated and differs from strip to strip, whereas the link's text is
 * fixed in the component.
 */
interface InterestingTodayListFooterProps {
  title: string
  onMore: () => void
}

/** Ends a strip, and leads on to the posts of the whole world. */
export const InterestingTodayListFooter = ({ title, onMore }: InterestingTodayListFooterProps) => (
  <Touchable onPress={onMore} style={styles.card}>
    <Image source={ImageAssets.empty_news} resizeMode="contain" style={styles.picture} />
    <AppText color={Theme.grayIconColor} style={[styles.text, styles.title]}>
      {title}
    </AppText>
    <AppText size={12} lineHeight={14} color={Theme.tintColor} style={[styles.text, styles.link]}>
      {strings('news.discover.world')}
    </AppText>
    <Icon name="arrow_swipe" size={aligned(20)} color={Theme.tintColor} />
  </Touchable>
)

const { aligned } = Theme

/**
 * The width equals that of a card in the strip of users, and is about half of one in the strip of
 * the day. The margin at the end keeps the card off the edge of the screen, as the row pads only
 * its start.
 */
const styles = StyleSheet.create({
  card: {
    width: aligned(156),
    alignItems: 'center',
    marginEnd: Theme.screenWidthPadding,
    paddingVertical: aligned(4),
  },
  picture: { width: aligned(44), height: aligned(36) },
  text: { textAlign: 'center' },
  title: { marginTop: Theme.space10, marginBottom: Theme.space16 },
  link: { marginBottom: Theme.space8 },
})
