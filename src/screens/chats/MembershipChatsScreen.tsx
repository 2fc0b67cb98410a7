/*
 * Puts two lists under one header, search row and filter bar: join requests for the 'Membership'
 * filter, chats for any other. The filter and the chat search live in the list from the route,
 * while the join requests keep their own search in the model. Choosing a filter and leaving by the
 * header both clear the two searches.
 */
import { observer } from 'mobx-react-lite'
import { ChatsListView } from '../../components/chats/ChatsListView'
import { SpaceJoinRequestsView } from '../../components/chats/SpaceJoinRequestsView'
import { appProvider } from '../../core/appProvider'
import { SearchRow } from '../../elements/forms/SearchRow'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { FiltersList } from '../../elements/lists/FiltersList'
import { Screen } from '../../elements/Screen'
import type { ChatsFilteredList } from '../../models/chats/ChatsFilteredList'
import type { ChannelFilter } from '../../models/chats/chatKinds'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'

interface Props {
  route: { params: { list: ChatsFilteredList } }
}

/** What arrives for the spaces that the user manages: who wants to join them, and who writes to them. */
export const MembershipChatsScreen = observer(({ route }: Props) => {
  const { list } = route.params
  // The functions are called without the application in front of them, so they must not depend on
  // the call to set `this`.
  const { model, navigateBack, openRequestChat } = appProvider.application
  const { spaceJoinRequests: requests } = model
  const isMembership = list.filter === 'Membership'
  // Clears both searches, not just the visible one. The requests belong to the application model,
  // so their search string could otherwise outlast this screen.
  const clearSearch = () => {
    list.clearSearchInputImmediately()
    requests.setSearchString('')
  }
  // Clears first, while the old filter still holds, so the new list starts without a search. The
  // search row is keyed by the filter, so the change mounts it anew with the field of the other
  // list instead of reusing the old input.
  const select = (filter: ChannelFilter) => {
    clearSearch()
    list.setFilter(filter)
  }
  const leave = () => {
    clearSearch()
    navigateBack()
  }
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={strings('space.requests')}
        left={{ icon: 'back', onPress: leave }}
      />
      <SearchRow
        key={list.filter}
        searchField={isMembership ? requests.searchField : list.searchInputField}
        onSearchClear={clearSearch}
      />
      <FiltersList data={list.filters} value={list.filter} onSelect={select} />
      {isMembership ? (
        <SpaceJoinRequestsView requests={requests} />
      ) : (
        <ChatsListView
          list={list}
          onPress={({ type, id }) => openRequestChat(type, { channelId: id })}
          empty={
            <EmptyContentBlock
              text={strings('space.request.offer.empty')}
              imageSource={ImageAssets.request_empty}
            />
          }
        />
      )}
    </Screen>
  )
})
