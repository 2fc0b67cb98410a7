/*
 * Draws one row of a page's list with the component found under the row's `kind`. Each component
 * gets the same props and takes from them what it needs, keeping no state of its own here. Posts
 * come one by one in `post` rows or side by side in a `pictures` row, where a tap opens the feed
 * at that post. The remaining kinds are the total with the mode switch, the info and contacts
 * tabs, and the blocks that stand in for content.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ContactProfileTabSkeleton } from '../../elements/skeletons'
import type { News } from '../../models/feed/News'
import type { NewsList } from '../../models/feed/NewsList'
import type { SpacePage } from '../../models/spacePage/SpacePage'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { InterestingPostItem } from '../feed/InterestingPostItem'
import { ListModeBox, type Mode } from '../feed/ListModeBox'
import { NewsListItem } from '../feed/NewsListItem'
import { ContactsTab } from './ContactsTab'
import { InfoTab } from './InfoTab'
import { PageNotice } from './PageNotice'
import type { PageRow } from './pageRows'
import { SpaceBlockedContent } from './SpaceBlockedContent'

/**
 * The default covers every kind; a component that reads fields of its row names its one kind
 * through `Extract`.
 */
interface PageRowProps<Row extends PageRow = PageRow> {
  row: Row
  page: SpacePage
  /** Where a complaint about a post leads back to. */
  backTo: AppScreen
  /**
   * Among the components written here just `CountRow` uses this and `onSelectMode`.
   */
  mode: Mode
  onSelectMode: (mode: Mode) => void
}

const PostRow = ({ row, page, backTo }: PageRowProps<Extract<PageRow, { kind: 'post' }>>) => {
  // The way back carries a minimal `item` with nothing but the id, so the screen it leads to has
  // to do with that.
  const { newsList, spaceId } = page
  return (
    <NewsListItem
      item={row.post}
      autoplayCtrl={newsList.autoplayCtrl}
      spaceId={spaceId}
      backTo={{ screen: backTo, backToParams: { spaceId, item: { id: spaceId } } }}
    />
  )
}

/** Opens the posts of the page at one of them. */
const openFeedAt = (list: NewsList, post: News): void => {
  // The list is set to the post before the screen opens, because the navigation call is given the
  // list alone and not the post.
  list.openAt(post.id)
  appProvider.application.navigateToProfileNewsFeedScreen(list)
}

/**
 * The posts are laid side by side without wrapping, so whoever builds the row decides how many
 * share a line.
 */
const PicturesRow = ({ row, page }: PageRowProps<Extract<PageRow, { kind: 'pictures' }>>) => (
  <View style={styles.pictures}>
    {row.posts.map(post => (
      <InterestingPostItem key={post.id} post={post} onPress={() => openFeedAt(page.newsList, post)} />
    ))}
  </View>
)

/**
 * Observes the list itself, so the total follows its length even when the row and the mode stay
 * the same.
 */
const CountRow = observer(({ page, mode, onSelectMode }: PageRowProps) => (
  <View style={styles.count}>
    <AppText size={13} weight="500" color={Theme.grayIconColor} style={styles.total}>
      {withValue(strings('common.total'), page.newsList.list.length)}
    </AppText>
    <ListModeBox mode={mode} onSelect={onSelectMode} rightIcon="feed" />
  </View>
))

const Deleted = ({ page }: PageRowProps) =>
  page.space.isSelfEmployed ? (
    <PageNotice title={strings('profile.deleted')} text={strings('profile.notactive')} />
  ) : (
    <PageNotice title={strings('space.deleted')} />
  )

const Private = ({ page }: PageRowProps) =>
  page.space.isSelfEmployed ? (
    <PageNotice
      picture={ImageAssets.lock}
      title={strings('profile.private')}
      text={strings('profile.private.description')}
    />
  ) : (
    <PageNotice picture={ImageAssets.lock} title={strings('common.info.hidden')} />
  )

/**
 * Serves both `missedPosts` and `failed`: whichever of them is shown, the retry asks for the page
 * as a whole.
 */
const Missed = ({ page }: PageRowProps) => (
  <View style={styles.missed}>
    <RetryBlock onPress={() => appProvider.application.loadSpacePage(page)} />
  </View>
)

/**
 * Ties each kind to a component whose `row` is narrowed to it, which is why `PostRow` can read
 * `row.post` without a check. A kind added to `PageRow` breaks the build until `rows` can draw it.
 */
type Drawn = {
  [Kind in PageRow['kind']]: (props: PageRowProps<Extract<PageRow, { kind: Kind }>>) => ReactNode
}

const rows: Drawn = {
  post: PostRow,
  pictures: PicturesRow,
  count: CountRow,
  noPosts: () => <EmptyContentBlock imageSource={ImageAssets.empty_news} text={strings('post.empty')} />,
  filteredPosts: () => (
    <EmptyContentBlock imageSource={ImageAssets.empty_news} text={strings('news.profile.empty')} />
  ),
  missedPosts: Missed,
  info: ({ page }) => <InfoTab space={page.space} />,
  contacts: ({ page }) => <ContactsTab space={page.space} />,
  awaited: ContactProfileTabSkeleton,
  banned: ({ page }) => <SpaceBlockedContent space={page.space} />,
  deleted: Deleted,
  private: Private,
  failed: Missed,
  empty: () => <PageNotice picture={ImageAssets.empty_news} text={strings('profile.empty')} />,
}

/** One row of a page. */
export const PageRowView = (props: PageRowProps) => {
  // The compiler cannot relate the component it looks up to the kind of this very row, so the cast
  // drops the narrowing. It holds because the key and the `row` prop come from the same object: a
  // `count` row can only find `CountRow`.
  const Row = rows[props.row.kind] as (props: PageRowProps) => ReactNode
  return <Row {...props} />
}

const styles = StyleSheet.create({
  pictures: { flexDirection: 'row', paddingHorizontal: Theme.screenWidthPadding - Theme.aligned(2) },
  count: {
    height: Theme.aligned(68),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: Theme.screenWidthPadding,
  },
  missed: { paddingTop: Theme.space24 },
  total: { textTransform: 'uppercase' },
})
