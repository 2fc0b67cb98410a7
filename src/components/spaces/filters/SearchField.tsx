/*
 * Sets the search block of a picker in a padded row, and clearing it writes an empty string to the
 * same field.
 */
import { StyleSheet, View } from 'react-native'
import { SpacesSearchBlock } from '../../../elements/forms/SpacesSearchBlock'
import { Theme } from '../../../utils/theme'
import type { Picker } from './Picker'

/**
 * Not an observer: it passes the field object on without reading its value.
 */
export const SearchField = ({ list: { searchField } }: { list: Picker }) => (
  <View style={styles.field}>
    <SpacesSearchBlock searchField={searchField} onSearchClear={() => searchField.setValue('')} />
  </View>
)

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
})
