/*
 * Shows one post from the route, or a notice in its place. The screen itself deals with a post
 * that is gone; Body then looks at the space of the post and chooses between the notice of a ban,
 * the notice that it is not public and the post. Both are observers, so a change in the model
 * swaps what is shown while the screen is open.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { IsNotPublicBlock } from '../../components/feed/IsNotPublicBlock'
import { NewsListItem } from '../../components/feed/NewsListItem'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Icon } from '../../elements/Icon'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import type { News } from '../../models/feed/News'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/**
 * Made once outside the component, so that the list item gets the same object at each render.
 */
const backTo = { screen: AppScreens.MyNews }

/** A post that somebody has shared, or that a message tells of. */
export const SingleNewsScreen = observer(() => {
  const { navigateBack } = appProvider.application
  // The post is the model itself, which is why isGone can turn true while the screen is open and
  // bring up the notice.
  const { post } = useRoute().params as { post: News }
  return (
    <Screen safearea onHardwareBackPressed={navigateBack}>
      <ScreenHeader
        usedSafeArea
        centered
        title={strings('common.post')}
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      <ScrollListWithShadow
        listType="ScrollView"
        scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
      >
        {post.isGone ? (
          <EmptyContentBlock text={strings('post.error')} imageSource={ImageAssets.lock} />
        ) : (
          <Body post={post} />
        )}
      </ScrollListWithShadow>
    </Screen>
  )
})

const Body = observer(({ post }: { post: News }) => {
  const { deletePost, leaverOfCurrent } = appProvider.application
  const { space } = post
  // The ban is checked first, so a banned space shows this notice even if it is public or the
  // user's own.
  if (space?.isBanned) return <BannedNotice isProfile={space.isSelfEmployed} />
  // A post without a space counts as not public. A private space passes if it is the user's own:
  // isSpacePublic false with isOwnSpace true still shows the post.
  if (!space || !(space.isSpacePublic || space.isOwnSpace)) return <IsNotPublicBlock />
  return (
    <View style={styles.post}>
      <NewsListItem
        item={post}
        backTo={backTo}
        onDeletePost={async () => {
          // Taken before the wait, while this screen is still the current one; the user may have
          // moved elsewhere by the time the deletion ends. If deletePost rejects, leave is not
          // called.
          const leave = leaverOfCurrent()
          await deletePost(post)
          leave()
        }}
      />
    </View>
  )
})

const BannedNotice = ({ isProfile }: { isProfile: boolean }) => {
  // Title and text are picked as a pair, so that a profile never gets the wording for a community
  // or the reverse.
  const [title, text] = isProfile
    ? ['block.profile', 'block.notification.profile.description']
    : ['block.space', 'block.notification.space.description']
  return (
    <View style={styles.notice}>
      <View style={styles.sign}>
        <Icon name="blocked_user" size={aligned(35)} color={Theme.grayIconColor} />
      </View>
      <AppText size={16} weight="600" style={styles.centred}>
        {strings(title)}
      </AppText>
      <AppText lineHeight={18} style={styles.centred}>
        {strings(text)}
      </AppText>
    </View>
  )
}

const { aligned } = Theme

/**
 * The sign is a circle, its radius of 30 being half of its side of 60. Its negative margin of 46
 * outweighs the padding of the notice and lifts it over the upper edge, into the room that the
 * margin of 64 leaves.
 */
const styles = StyleSheet.create({
  // The notice that the post is gone stands in the middle.
  content: { flexGrow: 1 },
  post: { paddingTop: Theme.space8 },
  notice: {
    marginTop: aligned(64),
    marginHorizontal: Theme.screenWidthPadding,
    padding: Theme.space16,
    gap: Theme.space8,
    alignItems: 'center',
    borderRadius: aligned(8),
    backgroundColor: Theme.lightGrayColor,
  },
  sign: {
    width: aligned(60),
    height: aligned(60),
    marginTop: -aligned(46),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(30),
    backgroundColor: Theme.bgColorLightGray,
  },
  centred: { textAlign: 'center' },
})
