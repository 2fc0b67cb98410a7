/*
 * Shows a picture with a text beneath it and, if asked to, a link under both. The content is built
 * once and then put into a plain view or a `Touchable`, depending on whether the block as a whole
 * can be pressed, so both forms look the same. The link has a press handler of its own, apart from
 * that of the block.
 */
import {
  Image,
  type ImageRequireSource,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
} from 'react-native'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { AppText, textScale } from '../AppText'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface EmptyContentBlockProps {
  text?: string
  imageSource?: ImageRequireSource
  /** Of the text. */
  style?: StyleProp<TextStyle>
  onPress?: () => unknown
  /** A way out, by default to what others have written. */
  withButton?: boolean
  buttonText?: string
  buttonAction?: () => unknown
}

/** What a list shows when it has nothing to show. */
export const EmptyContentBlock = (props: EmptyContentBlockProps) => {
  // The defaults stand in for `undefined` only: an empty text that is passed on purpose is drawn
  // as it is.
  const { text = strings('search.empty'), imageSource = ImageAssets.empty_search, onPress } = props
  const content = (
    <>
      <Image source={imageSource} resizeMode="contain" style={styles.picture} />
      <AppText
        size={16}
        lineHeight={20}
        color={Theme.grayIconColor}
        style={[styles.text, { width: aligned(200) * textScale() }, props.style]}
      >
        {text}
      </AppText>
      {props.withButton && (
        <Touchable accessibilityRole="link" onPress={props.buttonAction} hitSlop={LINK_TOUCH_AREA}>
          <AppText weight="600" lineHeight={18} color={Theme.tintColor} style={styles.link}>
            {props.buttonText ?? strings('news.discover.link')}
          </AppText>
        </Touchable>
      )}
    </>
  )
  // Without a handler the block stays a plain view, so it does not present itself as something to
  // press.
  if (!onPress) return <View style={styles.block}>{content}</View>
  return (
    <Touchable onPress={onPress} style={styles.block}>
      {content}
    </Touchable>
  )
}

/**
 * Read only while the component renders, when the module has long been evaluated, so it may stand
 * below its use.
 */
const LINK_TOUCH_AREA = { top: aligned(12), bottom: aligned(14), left: aligned(20), right: aligned(20) }

const styles = StyleSheet.create({
  block: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { maxWidth: '100%' },
  text: { maxWidth: '90%', marginTop: aligned(18), textAlign: 'center' },
  link: { marginTop: Theme.space12 },
})
