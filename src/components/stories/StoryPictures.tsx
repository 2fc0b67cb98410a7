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
  /** Tells of the current picture, as soon as it can be seen or has failed. */
  onPicture: (id: string, isThere: boolean) => void
}

/**
 * One picture after the other, without a gap: whatever is expected next lies ready, and what was seen last stays
 * until then.
 */
export const StoryPictures = ({ current, ahead, onPicture }: StoryPicturesProps) => {
  /** By the ids of the stories: whether the picture came. */
  const [settled, setSettled] = useState<ReadonlyMap<string, boolean>>(new Map())
  const [seen, setSeen] = useState(current)
  const { id: currentId } = current
  const isThere = settled.get(currentId)
  const isSettled = isThere !== undefined
  if (isSettled && seen !== current) setSeen(current)
  useEffect(() => {
    if (isThere !== undefined) onPicture(currentId, isThere)
  }, [currentId, isThere, onPicture])

  const others = [seen, ...ahead].filter(({ id }) => isSettled || settled.has(id))
  const pictures = new Map([...others, current].map(picture => [picture.id, picture]))
  const settle = (id: string, came: boolean) =>
    setSettled(before => new Map([...before].filter(([held]) => pictures.has(held))).set(id, came))
  return [...pictures.values()].map(({ id, media }) => (
    <View
      key={id}
      aria-hidden={id !== currentId}
      style={[styles.picture, id !== currentId && id !== seen.id && styles.hidden]}
    >
      <FastImageWithIndicator
        source={{ uri: media }}
        resizeMode="contain"
        isAwaited
        isOnDark
        indicatorProps={{ size: 'large', color: Theme.bgColor }}
        onLoad={() => settle(id, true)}
        onError={() => settle(id, false)}
        style={styles.fill}
      />
    </View>
  ))
}

const styles = StyleSheet.create({
  picture: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  hidden: { opacity: 0 },
  fill: { width: '100%', height: '100%' },
})
