/*
 * Lists the calls of the history with a filter for all or missed ones, and a round button that
 * leads to the contacts. The filter is kept in the history model: choosing one calls its
 * setFilter, the observer renders again, and filteredData supplies the matching rows. The screen
 * itself holds no state, so the choice does not depend on it staying mounted.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { CallHistoryListItem } from '../../components/calls/CallHistoryListItem'
import { useSnackAboveCorner } from '../../components/navigation/useSnackAboveCorner'
import { appProvider } from '../../core/appProvider'
import { RoundButton } from '../../elements/buttons/RoundButton'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { FiltersList } from '../../elements/lists/FiltersList'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { TitledScreen } from '../../elements/TitledScreen'
import { CallHistoryListFilter } from '../../models/calls/CallHistoryList'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The calls of this phone. */
export const CallHistoryScreen = observer(() => {
  const { model, navigateToContactsScreen } = appProvider.application
  const { callHistoryList } = model
  // setFilter is handed to the filter row detached from its list, so it has to work without a
  // receiver.
  const { filter, setFilter } = callHistoryList
  useSnackAboveCorner()
  return (
    <TitledScreen title={strings('common.calls')}>
      <FiltersList
        data={[
          { id: CallHistoryListFilter.All, text: strings('common.all') },
          { id: CallHistoryListFilter.Missed, text: strings('common.missed') },
        ]}
        value={filter}
        onSelect={setFilter}
      />
      <ScrollListWithShadow
        listType="FlatList"
        flatListProps={{
          data: callHistoryList.filteredData(),
          question: filter,
          // The uuid has to be unique within the history, since React tells the rows apart by it.
          keyExtractor: ({ uuid }) => `call-${uuid}`,
          renderItem: ({ item }) => <CallHistoryListItem callHistory={item} />,
          ListEmptyComponent: <EmptyContentBlock text={strings('history.empty')} />,
          contentContainerStyle: styles.list,
        }}
      />
      <View style={styles.contacts}>
        <RoundButton icon="phone" onPress={navigateToContactsScreen} />
      </View>
    </TitledScreen>
  )
})

/**
 * The contacts button floats over the end of the list. The bottom padding lets the last call
 * scroll clear of it.
 */
const styles = StyleSheet.create({
  list: { paddingBottom: Theme.aligned(80) },
  contacts: { position: 'absolute', end: Theme.space8, bottom: Theme.space20 },
})
