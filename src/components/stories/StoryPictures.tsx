import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Theme } from '../../utils/theme'

/** In milliseconds. Whoever waits longer would take the former picture for this one. */
const FORMER_STAYS = 500

/** In milliseconds. What takes longer does not come. */
const PATIENCE = 30_000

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
 * until then, though not for long.
 */
export const StoryPictures = ({ current, ahead, onPicture }: StoryPicturesProps) => {
  const [loaded, setLoaded] = useState<readonly string[]>([])
  /** They are asked for once more when their turn comes. */
  const [missed, setMissed] = useState<readonly string[]>([])
  const [seen, setSeen] = useState<Picture>()
  const { id: currentId } = current
  const isThere = loaded.includes(currentId)
  if (isThere && seen !== current) setSeen(current)
  useEffect(() => {
    if (isThere) return onPicture(current.id, true)
    const forget = () => setSeen(before => (before === current ? before : undefined))
    const former = setTimeout(forget, FORMER_STAYS)
    const awaited = setInterval(() => onPicture(current.id, false), PATIENCE)
    return () => {
      clearTimeout(former)
      clearInterval(awaited)
    }
  }, [current, isThere, onPicture])

  const isReady = ({ id }: Picture) => loaded.includes(id) || (seen === current && !missed.includes(id))
  const others = (seen ? [seen, ...ahead] : ahead).filter(isReady)
  const pictures = new Map([...others, current].map(picture => [picture.id, picture]))
  const onLoad = (id: string) => setLoaded(before => [...before.filter(held => pictures.has(held)), id])
  const onError = (id: string) => {
    setMissed(before => [...before, id])
    if (id !== currentId) return
    setSeen(current)
    onPicture(id, false)
  }
  return [...pictures.values()].map(({ id, media }) => (
    <View
      key={id}
      aria-hidden={id !== currentId}
      style={[styles.picture, id !== currentId && id !== seen?.id && styles.hidden]}
    >
      <FastImageWithIndicator
        source={{ uri: media }}
        resizeMode="contain"
        isAwaited
        isOnDark
        indicatorProps={{ size: 'large', color: Theme.bgColor }}
        onLoad={() => onLoad(id)}
        onError={() => onError(id)}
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
