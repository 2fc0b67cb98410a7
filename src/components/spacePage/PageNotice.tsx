/*
 * Draws a centred column of up to three parts, a picture, a title and a text, and leaves out
 * whichever is not passed, so that the gap falls only between those that are there.
 */
import { Image, type ImageRequireSource, StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Theme } from '../../utils/theme'

interface PageNoticeProps {
  /**
   * A bundled image, so its size is known without a style; the style just caps the width.
   */
  picture?: ImageRequireSource
  title?: string
  text?: string
}

/** Stands where a page would have its tabs. */
export const PageNotice = ({ picture, title, text }: PageNoticeProps) => (
  <View style={styles.notice}>
    {picture && <Image source={picture} resizeMode="contain" style={styles.picture} />}
    {title && (
      <AppText size={16} weight="600" lineHeight={21} style={styles.text}>
        {title}
      </AppText>
    )}
    {text && (
      <AppText size={16} lineHeight={21} style={styles.text}>
        {text}
      </AppText>
    )}
  </View>
)

const { aligned } = Theme

const styles = StyleSheet.create({
  notice: {
    alignItems: 'center',
    gap: Theme.space8,
    paddingHorizontal: aligned(44),
    paddingVertical: aligned(40),
  },
  picture: { maxWidth: '100%', marginBottom: Theme.space8 },
  text: { textAlign: 'center' },
})
