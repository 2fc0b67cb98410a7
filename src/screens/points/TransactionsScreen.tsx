/*
 * Shows the user's points transactions with a filter and a period to choose. TransactionsScreen
 * picks the body from the flags of model.transactionsList, and History draws the controls and the
 * list from the same model. Choosing a filter calls setFilter, which the model answers with a new
 * listFiltered, and a tap on the dates opens the calendar. Loading goes through getTransactions,
 * both for a retry and for a pull to refresh.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { TransactionRow } from '../../components/points/TransactionRow'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { FiltersList } from '../../elements/lists/FiltersList'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Spinner } from '../../elements/Spinner'
import { TitledScreen } from '../../elements/TitledScreen'
import { Touchable } from '../../elements/Touchable'
import type { TransactionFilter } from '../../models/points/TransactionsList'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** What each filter is called, and what stands there when it leaves nothing. */
const filters: { id: TransactionFilter; name: string; none: string }[] = [
  { id: 'all', name: 'common.all', none: 'transaction.period.all.empty' },
  { id: 'income', name: 'common.income', none: 'transaction.period.income.empty' },
  { id: 'expenses', name: 'common.expenses', none: 'transaction.period.expenses.empty' },
]

/** The history of the user's points. */
export const TransactionsScreen = observer(() => {
  // getTransactions is called from here for a retry alone; drawing this screen does not start a
  // load.
  const { model, getTransactions } = appProvider.application
  // The order of the checks matters. Whatever is already in the list wins over loading and failed,
  // so a refresh or a failed reload leaves the rows in place. The spinner and the retry block
  // appear when there is nothing to show, and the empty text when there is also no load and no
  // failure.
  const { isEmpty, loading, failed } = model.transactionsList
  return (
    <TitledScreen title={strings('transaction.history')}>
      {!isEmpty ? (
        <History />
      ) : loading ? (
        <Spinner size="large" style={styles.spinner} />
      ) : failed ? (
        <RetryBlock onPress={() => unattended(getTransactions())} />
      ) : (
        <Nothing text="transaction.empty" />
      )}
    </TitledScreen>
  )
})

/**
 * Mounted while the model is not empty. The chosen filter may still leave no rows, and then the
 * filters and the dates stay on screen, so the user can choose again.
 */
const History = observer(() => {
  const { model, navigateToCalendarScreen, getTransactions } = appProvider.application
  // setFilter is handed on without its object, so it has to be bound to the model.
  const { filter, setFilter, listFiltered, calendar } = model.transactionsList
  // Finds the text for a list without rows: with the filter 'income' it is
  // 'transaction.period.income.empty'. The fallback is there because find may return undefined,
  // which happens for a filter without an entry in filters.
  const none = filters.find(({ id }) => id === filter)?.none ?? ''
  return (
    <>
      <FiltersList
        data={filters.map(({ id, name }) => ({ id, text: strings(name) }))}
        value={filter}
        onSelect={setFilter}
      />
      <Touchable onPress={navigateToCalendarScreen} style={styles.period}>
        <AppText size={13} weight="500" color={Theme.darkGrayIconColor} style={styles.dates}>
          {calendar.chosenDatesFormatString}
        </AppText>
        <Icon name="calendar" size={Theme.fontSize20} color={Theme.blueH500Color} />
      </Touchable>
      <ScrollListWithShadow
        listType="FlatList"
        shadowOpacity={0.8}
        style={styles.fill}
        flatListProps={{
          data: listFiltered,
          question: filter,
          // The id is used as the key unchanged, so it must be a string and differ between rows;
          // with duplicates React can mix up or drop rows.
          keyExtractor: ({ id }) => id,
          renderItem: ({ item }) => <TransactionRow transaction={item} />,
          ListEmptyComponent: <Nothing text={none} />,
          showsVerticalScrollIndicator: false,
          onRefresh: getTransactions,
          contentContainerStyle: styles.list,
        }}
      />
    </>
  )
})

/**
 * Takes a translation key, not a finished text, and translates it itself. Passing the result of
 * strings would translate twice.
 */
const Nothing = ({ text }: { text: string }) => (
  <EmptyContentBlock text={strings(text)} imageSource={ImageAssets.transactions_empty} />
)

/**
 * The flex of fill gives the list the height left under the filters and the dates.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  spinner: { marginTop: Theme.aligned(40) },
  period: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: Theme.aligned(44),
    gap: Theme.space12,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  dates: { flex: 1, textTransform: 'uppercase' },
  list: { paddingBottom: Theme.space30 },
})
