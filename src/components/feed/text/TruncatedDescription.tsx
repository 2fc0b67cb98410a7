import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { MentionItem } from '../../../api/records/feed'
import { appProvider } from '../../../core/appProvider'
import { AppText, LARGEST_TEXT, TextPart } from '../../../elements/AppText'
import { Touchable } from '../../../elements/Touchable'
import { strings } from '../../../translations'
import { clipboardText } from '../../../utils/clipboardText'
import { checkUrlAndOpen } from '../../../utils/links'
import { Theme } from '../../../utils/theme'
import { textPieces } from './textPieces'

const LINE = 18
/** On this phone, for whoever reads larger texts too. */
const lineHeight = Theme.aligned(LINE) * Math.min(Theme.fontScale, LARGEST_TEXT)

/** The widest letters of the largest text leave room for so many in a line. Measuring takes time in a long feed. */
const SHORTEST_LINE = 14

const isShort = (text: string, lines: number): boolean =>
  text.length <= SHORTEST_LINE * lines && !text.includes('\n')

interface TruncatedDescriptionProps {
  description: string
  mentions?: readonly MentionItem[]
  maxLines?: number
  /** A tap beside the links. */
  onPress?: () => unknown
  style?: StyleProp<ViewStyle>
}

/** A text whose end is unfolded by a tap, with the ways out of it that it names. */
export const TruncatedDescription = observer((props: TruncatedDescriptionProps) => {
  const { description, mentions, maxLines = 4, onPress, style } = props
  const text = useRef<HostInstance>(null)
  const [isLong, setLong] = useState(false)
  const [isExpanded, setExpanded] = useState(false)
  /** The end of a long press is no tap on the link under the finger. */
  const wasHeld = useRef(false)
  const tap = (run: () => unknown) => () => (wasHeld.current ? undefined : run())

  useLayoutEffect(() => {
    if (isShort(description, maxLines)) return
    setLong((text.current?.offsetHeight ?? 0) > (maxLines + 0.5) * lineHeight)
  }, [description, maxLines])

  return (
    <View style={style}>
      <Touchable
        accessible={false}
        role="none"
        focusable={false}
        activeOpacity={1}
        onPressIn={() => {
          wasHeld.current = false
        }}
        onLongPress={() => {
          wasHeld.current = true
          clipboardText(description, { title: strings('text.copy'), message: strings('text.copied') })
        }}
        onPress={onPress}
        // The line that tells a long text from a short one stays hidden, and so do its three dots.
        style={!isExpanded && { maxHeight: maxLines * lineHeight, overflow: 'hidden' }}
      >
        <AppText
          ref={text}
          numberOfLines={isExpanded ? undefined : maxLines + 1}
          weight="500"
          lineHeight={LINE}
          color={Theme.darkGreyColor}
        >
          {textPieces(description, mentions).map((piece, at) => {
            if (piece.kind === 'words') return piece.text
            const key = `${at}`
            if (piece.kind === 'link')
              return (
                <TextPart
                  key={key}
                  role="link"
                  color={Theme.linkColor}
                  onPress={tap(() => checkUrlAndOpen(piece.address))}
                >
                  {piece.text}
                </TextPart>
              )
            const { space } = piece
            return (
              <TextPart
                key={key}
                role={space && 'link'}
                weight="700"
                color={Theme.tintColor}
                onPress={space && tap(() => appProvider.application.navigateToSpaceScreen(space.id))}
                style={styles.mention}
              >
                {piece.text}
              </TextPart>
            )
          })}
        </AppText>
      </Touchable>
      {isLong && !isExpanded && (
        <Touchable onPress={() => setExpanded(true)} hitSlop={MORE_TOUCH_AREA} style={styles.more}>
          <AppText numberOfLines={1} weight="500" lineHeight={LINE} color={Theme.grayIconColor}>
            {`...${strings('common.more')}`}
          </AppText>
        </Touchable>
      )}
    </View>
  )
})

/** What follows below is a control too. */
const MORE_TOUCH_AREA = { top: Theme.aligned(18), bottom: Theme.space8, left: 0, right: Theme.space8 }

const styles = StyleSheet.create({
  mention: { textDecorationLine: 'underline' },
  more: { alignSelf: 'flex-start' },
})
