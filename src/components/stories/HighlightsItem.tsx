/*
 * Draws one highlight as an avatar with a name, and opens its stories on a press. Reading starts
 * when the finger goes down, and the promise is kept in a ref, where the press that follows picks
 * it up instead of starting over. The item's own loading flag puts a veil with a spinner over the
 * avatar until the navigation has finished.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { loadAhead } from '../../elements/CachedPicture'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { Theme, withOpacity } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'
import { StoriesRing } from './StoriesRing'

const { aligned } = Theme

/** Somebody who has stories to tell. */
export const HighlightsItem = observer(({ item }: { item: Highlight }) => {
  const { navigateToNextOrPrevHighlight, readHighlight, showRefusal } = appProvider.application
  const { space, isViewed, loading } = item
  // A ref rather than state, since keeping the promise must not cause another render.
  const awaited = useRef<Promise<StoriesViewController>>(undefined)
  // Comes after the hook, so the order of hooks stays the same whether or not there is a space.
  if (!space) return null
  /** The first picture is on its way before the finger is lifted. */
  const prepare = async () => {
    // Stored before the first await, so the promise is already there for `open` even if the
    // reading has not finished.
    awaited.current = readHighlight(item)
    const { currentStory } = await awaited.current
    if (currentStory?.media) loadAhead(currentStory.media)
  }
  const open = async () => {
    const early = awaited.current
    // Taken out at once, so that a later press cannot reuse an old reading. A press without a
    // preceding touch passes undefined.
    awaited.current = undefined
    item.setLoading(true)
    // The catch turns a refusal into a finished wait, so the flag is reset on the next line after
    // a failure too.
    await navigateToNextOrPrevHighlight(item, early).catch(showRefusal)
    item.setLoading(false)
  }
  // Shared by the ring and the veil, so that both follow the same corners: 30 for the
  // self-employed, half of the item's width of 60, and 10 for others.
  const radius = space.isSelfEmployed ? aligned(30) : aligned(10)
  return (
    <Touchable
      aria-label={withValue(strings('common.story'), space.name)}
      aria-busy={loading}
      onPressIn={() => unattended(prepare())}
      onPress={open}
      style={styles.item}
    >
      <View>
        <SpaceAvatar space={space} size="large" />
        {!isViewed && <StoriesRing radius={radius} width={aligned(2)} />}
        {loading && (
          <View style={[styles.veil, { borderRadius: radius }]}>
            <Spinner aria-hidden color={Theme.bgColor} />
          </View>
        )}
      </View>
      <AppText size={10} lineHeight={15} numberOfLines={1} maxFontSizeMultiplier={1.2} style={styles.name}>
        {space.name}
      </AppText>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  item: { width: aligned(60), gap: aligned(3) },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: withOpacity(Theme.mainDark, 0.4),
  },
  name: { textAlign: 'center' },
})
