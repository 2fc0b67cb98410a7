/*
 * Draws one strip of a discover feed: a title, up to twenty cards and a footer. The type picks
 * both the look and the list, and it goes on to the title and the cards so that a press opens the
 * same feed. The title opens it at the first post, a card at its own post, and the footer calls
 * back to the owner instead.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { CardsRow } from '../../../elements/lists/CardsRow'
import { SpotlightViewProvider } from '../../../elements/SpotlightViewProvider'
import { FeedListType } from '../../../models/enumerations'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { InterestingTodayListFooter } from './InterestingTodayListFooter'
import { InterestingTodayPostItem } from './InterestingTodayPostItem'
import { openDiscoverFeed } from './openDiscoverFeed'
import { PillTitle } from './PillTitle'

const { aligned } = Theme

/** So many posts stand in a strip. Its title leads to all of them. */
const MOST = 20

/**
 * The keys of this table are also the type of the `type` prop, so a further kind of strip needs an
 * entry here before it compiles.
 */
const looks = {
  [FeedListType.TodayList]: {
    title: 'news.discover.stories',
    end: 'news.discover.per_day.end',
    keyStep: 'MyNews-3',
    width: aligned(301),
    height: aligned(254),
  },
  [FeedListType.UsersList]: {
    title: 'news.discover.nearby',
    end: 'news.discover.users',
    keyStep: 'MyNews-4',
    width: aligned(156),
    height: aligned(120),
  },
}

interface InterestingTodayHorizontalListProps {
  type: keyof typeof looks
  /** Leads on to the posts of the whole world. */
  onMore: () => void
}

/** The first posts of a discover feed, side by side. */
export const InterestingTodayHorizontalList = observer((props: InterestingTodayHorizontalListProps) => {
  const { type, onMore } = props
  const { title, end, keyStep, width, height } = looks[type]
  const list = appProvider.application.feedOfType(type)
  // Without a first post the id may be undefined, in which case openDiscoverFeed falls back on the
  // post selected in the list.
  const { interestingPosts, firstInterestingPostId, pagination } = list
  // Its row reads on also where nothing is to be seen yet.
  if (!interestingPosts.length && !pagination.canReadOn && !pagination.loadingMore) return null
  // The row is given the list to read on from only while it has fewer than twenty posts: with 12
  // it gets the list, with 20 it gets undefined. The width told to the row is that of a card plus
  // space12, while the card itself is drawn without that addition.
  return (
    <View style={styles.strip}>
      <SpotlightViewProvider keyStep={keyStep}>
        {ref => (
          <PillTitle
            ref={ref}
            text={strings(title)}
            onPress={() => openDiscoverFeed(type, firstInterestingPostId)}
          />
        )}
      </SpotlightViewProvider>
      <CardsRow
        data={interestingPosts.slice(0, MOST)}
        keyExtractor={({ id }) => id}
        renderCard={post => (
          <InterestingTodayPostItem type={type} post={post} width={width} height={height} />
        )}
        width={width + Theme.space12}
        contentContainerStyle={styles.cards}
        pages={interestingPosts.length < MOST ? list : undefined}
        footer={<InterestingTodayListFooter title={strings(end)} onMore={onMore} />}
      />
    </View>
  )
})

/**
 * Only the start is padded here. At the other end the footer brings its own margin.
 */
const styles = StyleSheet.create({
  strip: { paddingTop: Theme.space8, paddingBottom: Theme.space16 },
  cards: { paddingTop: aligned(15), paddingStart: Theme.screenWidthPadding },
})
