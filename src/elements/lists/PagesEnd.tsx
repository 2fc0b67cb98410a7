import { observer } from 'mobx-react-lite'
import type { ReactElement, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { unattended } from '../../core/operations/operations'
import type { Pages } from '../../models/Pages'
import { Theme } from '../../utils/theme'
import { ListLoader } from './ListLoader'
import { RetryBlock } from './RetryBlock'

interface PagesEndProps {
  pages: Pages
  onRefresh: () => unknown
  /** Stands there once the list has ended. */
  children: ReactNode
}

/** What follows the last row of a list that comes in pages. */
export const PagesEnd = observer(({ pages, onRefresh, children }: PagesEndProps) => {
  const { pagination, failed } = pages
  if (pagination.loadingMore) return <ListLoader />
  if (pagination.lastPage) return children
  if (!pagination.failed && !failed) return null
  // Rows may be known from elsewhere, though the first page never came.
  const readOn = () => (pagination.currentPage > 0 ? unattended(pages.loadMore()) : onRefresh())
  return (
    <View style={styles.retry}>
      <RetryBlock onPress={readOn} />
    </View>
  )
})

interface PagesEmptyProps extends PagesEndProps {
  placeholder?: ReactElement
}

/** What stands in place of the rows. */
export const PagesEmpty = observer(({ pages, placeholder, onRefresh, children }: PagesEmptyProps) => {
  const { pagination, failed } = pages
  if (pagination.failed) return <RetryBlock onPress={() => unattended(pages.loadMore())} />
  if (failed && !pagination.loadingMore) return <RetryBlock onPress={onRefresh} />
  return pagination.hasEnded ? children : (placeholder ?? <ListLoader />)
})

const styles = StyleSheet.create({ retry: { paddingTop: Theme.space24 } })
