import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import type { Highlight } from '../../models/stories/Highlight'
import { StoriesViewController } from '../../models/stories/StoriesViewController'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { Theme } from '../../utils/theme'
import { StoriesRing } from '../stories/StoriesRing'
import { SpaceAvatar } from './SpaceAvatar'

const { aligned } = Theme

interface AvatarWithHighlightsProps {
  space: Space
  /** Shows the space as a person, whatever it is. */
  isProfile?: boolean
  /** What the avatar opens, and where those who may add a story. */
  highlight?: Highlight
}

/** The large avatar of a space. Its frame parts it from a cover and is not to be seen on a plain card. */
export const AvatarWithHighlights = observer(({ space, isProfile, highlight }: AvatarWithHighlightsProps) => {
  const isRound = isProfile || space.isSelfEmployed
  // A page may be open before anything is known of its space.
  if (!space.id) return null
  const { getSpaceHighlight, navigateToStoriesViewScreen, showStoryPhotoMenu } = appProvider.application
  const open = (told: Highlight) => {
    const onRefresh = () => getSpaceHighlight(told)
    const { spaceId, stories } = told
    const ctrl = new StoriesViewController(spaceId, { stories, onRefresh, disableAutoMoving: true })
    navigateToStoriesViewScreen(told, ctrl)
  }
  const told = highlight?.isEmpty === false ? highlight : undefined
  const radius = isRound ? ROUND : SQUARE
  return (
    <View style={[styles.frame, { borderRadius: radius }]}>
      <SpaceAvatar
        space={space}
        size="huge"
        squared={!isRound}
        label={withValue(strings('common.story'), space.name)}
        onPress={told && (() => open(told))}
      />
      {told && <StoriesRing radius={radius} isViewed={told.isViewed} />}
      {highlight && space.hasAdminRules && (
        <Touchable
          aria-label={strings('news.stories.create')}
          onPress={() => showStoryPhotoMenu(space)}
          style={[styles.add, isRound && styles.addOnRound]}
        >
          <Icon name="plus" size={aligned(10)} color={Theme.bgColor} />
        </Touchable>
      )}
    </View>
  )
})

const ROUND = aligned(44)
const SQUARE = aligned(12)

const styles = StyleSheet.create({
  frame: { padding: aligned(4), backgroundColor: Theme.lightVioletColor },
  add: {
    position: 'absolute',
    end: -aligned(3),
    bottom: aligned(10),
    width: aligned(20),
    height: aligned(20),
    borderRadius: aligned(10),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: aligned(1),
    borderColor: Theme.bgColor,
    backgroundColor: Theme.tintColor,
  },
  addOnRound: { end: aligned(6), bottom: aligned(6) },
})
