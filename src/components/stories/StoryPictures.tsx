import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Theme } from '../../utils/theme'

interface Picture {
  id: string
  media?: string
}

interface StoryPicturesProps {
  current: Picture
  /** They load behind the current one, as soon as that is there. */
  ahead: readonly Picture[]
  /** The current picture can be seen, or never will be. */
  onShown: (id: string) => void
}

/**
 * One picture after the other, without a gap: whatever is expected next lies ready, and what was seen last stays
 * until then.
 */
export const StoryPictures = ({ current, ahead, onShown }: StoryPicturesProps) => {
  const [ready, setReady] = useState<readonly string[]>([])
  const [seen, setSeen] = useState(current)
  const isReady = ready.includes(current.id)
  if (isReady && seen !== current) setSeen(current)
  const shown = isReady ? current.id : undefined
  useEffect(() => {
    if (shown) onShown(shown)
  }, [shown, onShown])

  const others = [seen, ...ahead].filter(({ id }) => id !== current.id && (isReady || ready.includes(id)))
  const pictures = new Map([current, ...others].map(picture => [picture.id, picture]))
  const onReady = (id: string) => setReady(before => [...before.filter(held => pictures.has(held)), id])
  return [...pictures.values()].map(({ id, media }) => {
    const isCurrent = id === current.id
    const isSeen = isReady ? isCurrent : isCurrent || id === seen.id
    return (
      <View key={id} aria-hidden={!isCurrent} style={[styles.picture, !isSeen && styles.hidden]}>
        <FastImageWithIndicator
          source={{ uri: media }}
          resizeMode="contain"
          isAwaited
          indicatorProps={{ size: 'large', color: Theme.bgColor }}
          onLoad={() => onReady(id)}
          onError={() => onReady(id)}
          style={styles.fill}
        />
      </View>
    )
  })
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hidden: { opacity: 0 },
  fill: { width: '100%', height: '100%' },
})
