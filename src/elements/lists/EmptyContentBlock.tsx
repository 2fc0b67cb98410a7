import {
  Image,
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
} from 'react-native'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface EmptyContentBlockProps {
  text?: string
  imageSource?: ImageRequireSource
  /** Of the text. */
  style?: StyleProp<TextStyle>
  onPress?: () => unknown
  /** A way to what others have written. */
  withButton?: boolean
  buttonAction?: () => unknown
}

/** What a list shows when it has nothing to show. */
export const EmptyContentBlock = (props: EmptyContentBlockProps) => {
  const { text = strings('search.empty'), imageSource = ImageAssets.empty_search, onPress } = props
  const content = (
    <>
      <Image source={imageSource} resizeMode="contain" style={styles.picture} />
      <Text maxFontSizeMultiplier={1.5} style={[styles.text, props.style]}>
        {text}
      </Text>
      {props.withButton && (
        <Touchable accessibilityRole="link" onPress={props.buttonAction} hitSlop={LINK_TOUCH_AREA}>
          <Text style={styles.link}>{strings('news.discover.link')}</Text>
        </Touchable>
      )}
    </>
  )
  if (!onPress) return <View style={styles.block}>{content}</View>
  return (
    <Touchable onPress={onPress} style={styles.block}>
      {content}
    </Touchable>
  )
}

const LINK_TOUCH_AREA = { top: aligned(12), bottom: aligned(14), left: aligned(20), right: aligned(20) }

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { maxWidth: '100%' },
  text: {
    width: aligned(200),
    marginTop: aligned(18),
    textAlign: 'center',
    color: Theme.grayIconColor,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: aligned(20),
  },
  link: {
    marginTop: Theme.space12,
    color: Theme.tintColor,
    fontFamily: Theme.fontFamilyRegular,
    fontWeight: '600',
    fontSize: Theme.fontSize14,
    lineHeight: aligned(18),
  },
})
