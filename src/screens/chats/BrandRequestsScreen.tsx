/*
 * Lists brand requests with a search field, filters and a separate archive. All of that state sits
 * in the list object received through the route, and the screen only reads it and calls its
 * methods. The archive is therefore not a second screen but a mode of the same list, which changes
 * the title, the empty text and picture, and hides the archive button. Pressing a row opens the
 * request's chat by type and id.
 */
import { observer } from 'mobx-react-lite'
import { ChatsListView } from '../../components/chats/ChatsListView'
import { appProvider } from '../../core/appProvider'
import { ButtonBlue } from '../../elements/buttons/ButtonBlue'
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

/**
 * Only filters with a text of their own are named. Another one, such as BrandRequests, falls back
 * to the general empty text, and in the archive this table is not consulted at all.
 */
const emptyTexts: Partial<Record<ChannelFilter, string>> = {
  NewBrandRequests: 'brand.request.empty',
  AmbassadorBrandRequests: 'ambassador.request.empty',
}

/** Every request about a brand in which the user has a part, and those that are over. */
export const BrandRequestsScreen = observer(({ route }: Props) => {
  const { list } = route.params
  const { isArchive, filter, filters } = list
  const { model, navigateBack, openRequestChat } = appProvider.application
  // Going back has two steps: from the archive it returns to the current requests, and only from
  // there does it leave the screen. The header arrow and the hardware button share it, so they
  // cannot behave differently.
  const leave = () => (isArchive ? list.setIsArchive(false) : navigateBack())
  return (
    <Screen onHardwareBackPressed={leave}>
      <ScreenHeader
        left={{ icon: 'back', onPress: leave }}
        title={strings(isArchive ? 'common.archive' : 'brand.request.all')}
        titleAppearance="dualLine"
        right={
          isArchive
            ? undefined
            : () => (
                <ButtonBlue
                  text={strings('common.archive')}
                  badge={model.getStreamClient.unreadBrandRequestsChannelsFrozenCount}
                  onPress={() => list.setIsArchive(true)}
                />
              )
        }
      />
      <SearchRow searchField={list.searchInputField} onSearchClear={list.clearSearchInputImmediately} />
      <FiltersList data={filters} value={filter} onSelect={list.setFilter} />
      <ChatsListView
        list={list}
        onPress={({ type, id }) => openRequestChat(type, { channelId: id })}
        empty={
          <EmptyContentBlock
            text={strings(
              isArchive ? 'request.archive.empty' : (emptyTexts[filter] ?? 'brand.request.all.empty'),
            )}
            imageSource={
              isArchive ? ImageAssets.empty_brand_archived_requests : ImageAssets.empty_brand_requests
            }
          />
        }
      />
    </Screen>
  )
})
