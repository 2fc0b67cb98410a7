/*
 * Sets the search block in a padded row and supplies a way to clear it: a caller's own handler
 * replaces the default, which empties the field, so such a handler has to empty it itself.
 */
import { StyleSheet, View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { Theme } from '../../utils/theme'
import { SpacesSearchBlock } from './SpacesSearchBlock'

interface SearchRowProps {
  searchField: ProxyField
  onSearchClear?: () => void
}

/** The search below a header. */
export const SearchRow = ({ searchField, onSearchClear }: SearchRowProps) => (
  <View style={styles.row}>
    <SpacesSearchBlock
      searchField={searchField}
      onSearchClear={onSearchClear ?? (() => searchField.setValue(''))}
    />
  </View>
)

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
})
