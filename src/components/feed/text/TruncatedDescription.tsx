import { observer } from 'mobx-react-lite'
import { useLayoutEffect, useRef, useState } from 'react'
import { type HostInstance, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import type { MentionItem } from '../../../api/records/feed'
import { appProvider } from '../../../core/appProvider'
import { AppText, TextPart, textScale } from '../../../elements/AppText'
import { Touchable } from '../../../elements/Touchable'
import { useHold } from '../../../elements/useHold'
import { strings } from '../../../translations'
import { clipboardText } from '../../../utils/clipboardText'
import { checkUrlAndOpen } from '../../../utils/links'
import { Theme } from '../../../utils/theme'
import { textPieces } from './textPieces'

const LINE = 18
/** On this phone, for whoever reads larger texts too. */
const scale = textScale()
const lineHeight = Theme.aligned(LINE) * scale

/** So many letters stand in a line, whatever people write: the fewest in Chinese, the most in narrow words. */
const LETTERS = { least: 24 / scale, most: 57 / scale }

/** Only a text of middling length has to be measured. That makes a list lay out its rows twice. */
const guessLong = (text: string, lines: number): boolean | undefined => {
  if (text.length > LETTERS.most * lines) return true
  return text.length <= LETTERS.least * lines && !text.includes('\n') ? false : undefined
}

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
  const guess = guessLong(description, maxLines)
  const [isMeasuredLong, setMeasuredLong] = useState(false)
  const isLong = guess ?? isMeasuredLong
  const [isExpanded, setExpanded] = useState(false)
  const copy = () =>
    clipboardText(description, { title: strings('text.copy'), message: strings('text.copied') })
  const { responder, wasHeld } = useHold(copy, onPress)
  const tap = (run: () => unknown) => () => (wasHeld.current ? undefined : run())

  // biome-ignore lint/correctness/useExhaustiveDependencies: another text is measured anew
  useLayoutEffect(() => {
    if (guess === undefined)
      setMeasuredLong((text.current?.offsetHeight ?? 0) > (maxLines + 0.5) * lineHeight)
  }, [guess, description, maxLines])

  return (
    <View style={style}>
      <View
        {...responder}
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
                  onLongPress={copy}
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
                onLongPress={copy}
                onPress={space && tap(() => appProvider.application.navigateToSpaceScreen(space.id))}
                style={styles.mention}
              >
                {piece.text}
              </TextPart>
            )
          })}
        </AppText>
      </View>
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
