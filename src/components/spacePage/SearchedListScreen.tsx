/*
 * Frames a list that can be searched: a header, the search row, optional filters, and below them
 * the list or whatever stands in for it. The caller passes the drawn list as `children` and its
 * store as `list`, whose flags decide which of the two is shown. A list that has entries stays
 * visible while it loads again or after a failure, because the spinner and the retry also ask for
 * it to be empty.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { KeyboardAvoidingView, StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { SearchRow } from '../../elements/forms/SearchRow'
import type { HeaderItem } from '../../elements/headers/HeaderIconItem'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { Screen } from '../../elements/Screen'
import { Spinner } from '../../elements/Spinner'
import type { ProxyField } from '../../models/kit/ProxyField'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/**
 * Any store with these members fits, so the lists need no common base class.
 */
interface Searched {
  isEmpty: boolean
  loading: boolean
  failed: boolean
  isGone: boolean
  nothingFound: boolean
  searchField: ProxyField
  setSearchString(text: string): void
}

interface SearchedListScreenProps {
  title: string
  list: Searched
  /** Reads the list once more. */
  onRetry: () => unknown
  right?: HeaderItem
  /** Without it there is nothing that could be searched. */
  hasSearch?: boolean
  /** Between the search and the list. */
  filters?: ReactNode
  /** Lies over the list, whatever that has found. */
  button?: ReactNode
  children: ReactNode
}

/** A screen with the people or places around a space, found by their names. */
export const SearchedListScreen = observer((props: SearchedListScreenProps) => {
  const { title, list, onRetry, right, hasSearch = true, filters, button, children } = props
  const leave = () => {
    // The search is cleared before going back, so a store that outlives the screen is not left
    // filtered.
    list.setSearchString('')
    appProvider.application.navigateBack()
  }
  // The order of the checks counts: an empty list that is loading shows the spinner even if
  // `failed` is still set, and `nothingFound` has its say only after both.
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={title}
        left={{ icon: 'back', onPress: leave }}
        right={right}
      />
      {hasSearch && <SearchRow searchField={list.searchField} />}
      {filters}
      <KeyboardAvoidingView behavior="padding" style={styles.fill}>
        {list.isEmpty && list.loading ? (
          <Spinner size="large" style={styles.spinner} />
        ) : list.isEmpty && list.failed ? (
          <RetryBlock isGone={list.isGone} onPress={onRetry} />
        ) : list.nothingFound ? (
          <EmptyContentBlock imageSource={ImageAssets.space_empty} />
        ) : (
          children
        )}
        {button}
      </KeyboardAvoidingView>
    </Screen>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  spinner: { paddingVertical: Theme.space24 },
})
