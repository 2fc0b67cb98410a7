/*
 * Shows whom a space follows, narrowed first by the list's own search and then by a kind kept in
 * this view. The search result decides which kinds are offered, and the chosen kind decides which
 * rows are drawn. The list is read again on return to the screen, on refresh and on retry. For a
 * page that is not a profile, a button in the header presents an information sheet, which is
 * reached through a ref held by the list model.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { FiltersList } from '../../elements/lists/FiltersList'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import type { SpaceSubscribersList } from '../../models/spacePage/SpaceSubscribersList'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { useReadySheet } from '../modals/useReadySheet'
import { useReturn } from '../navigation/useReturn'
import { createFollowsInfoSheet } from './FollowsInfoModal'
import { SearchedListScreen } from './SearchedListScreen'
import { SpaceSubscriber } from './SpaceSubscriber'

/**
 * The empty id stands for no restriction. Being falsy, it lets the tests below pass every space
 * without a case of its own.
 */
const kinds: readonly { id: SpaceType | ''; text: string }[] = [
  { id: '', text: 'common.all' },
  { id: SpaceType.SelfEmployed, text: 'common.profile' },
  { id: SpaceType.Community, text: 'common.spaces' },
]

interface SubscriptionsViewProps {
  list: SpaceSubscribersList
  isProfile: boolean
}

/** Whom a space follows. */
export const SubscriptionsView = observer(({ list, isProfile }: SubscriptionsViewProps) => {
  const { getSpaceFollows, navigateToSpaceScreen } = appProvider.application
  const [kind, choose] = useState<SpaceType | ''>('')
  const { listFiltered: found, searchString, bottomSheetRef } = list
  const shown = found.filter(({ space }) => !kind || space.type === kind)
  // A kind is offered when the search found at least one space of it. With two communities and no
  // person found, the choices are all and spaces. With nothing found even the entry for all drops
  // out, because `some` on an empty array is false, and the row of filters goes with it.
  const offered = kinds.filter(({ id }) => found.some(({ space }) => !id || space.type === id))
  const read = () => getSpaceFollows(list, list.spaceId)
  // A page that was opened from here may have been left for good.
  useReturn(() => unattended(read()))
  // The info button calls `present` through this same ref, and the optional call there does
  // nothing while no sheet is attached.
  useReadySheet(bottomSheetRef, createFollowsInfoSheet, list)
  return (
    <SearchedListScreen
      title={strings('common.favorites')}
      list={list}
      onRetry={read}
      right={
        isProfile
          ? undefined
          : {
              icon: 'infoRound',
              color: Theme.blueColor,
              label: strings('space.favourites'),
              onPress: () => bottomSheetRef.current?.present(),
            }
      }
      hasSearch={shown.length > 0 || searchString !== ''}
      filters={
        offered.length > 0 && (
          <FiltersList
            data={offered.map(({ id, text }) => ({ id, text: strings(text) }))}
            value={kind}
            onSelect={choose}
          />
        )
      }
    >
      <ScrollListWithShadow
        listType="FlatList"
        style={styles.fill}
        flatListProps={{
          data: shown,
          question: `${kind} ${searchString}`,
          // The question above joins kind and search text, so it changes with either one and stays
          // the same through a refresh.
          keyExtractor: ({ id }) => id,
          contentContainerStyle: styles.list,
          onRefresh: read,
          ListEmptyComponent: <EmptyContentBlock />,
          renderItem: ({ item }) => (
            <SpaceSubscriber item={item} onPress={() => navigateToSpaceScreen(item.id)} />
          ),
        }}
      />
    </SearchedListScreen>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingTop: Theme.space12, paddingBottom: Theme.aligned(50) },
})
