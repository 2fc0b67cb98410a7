/*
 * Shows the ticked brands of the catalogue as badges in a row that scrolls sideways. Taking one
 * back changes the catalogue and confirms the filter at once, with no separate step to apply it.
 */
import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet } from 'react-native'
import { BrandBadge } from '../../../elements/BrandBadge'
import type { Brand, BrandsList as BrandsCatalogue } from '../../../models/spaces/BrandsList'
import { Theme } from '../../../utils/theme'

interface BrandsListProps {
  list: BrandsCatalogue
  badgeColor: string
  onConfirmFilter: () => void
}

/** The chosen brands, each to be taken back. */
export const BrandsList = observer(({ list, badgeColor, onConfirmFilter }: BrandsListProps) => {
  const { checked } = list
  // The brand is unticked first, so that onConfirmFilter already finds it gone.
  const remove = (brand: Brand) => {
    brand.setChecked(false)
    onConfirmFilter()
  }
  // With "handled", a tap on a badge gets through while the keyboard is open and does not merely
  // close it.
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      showsHorizontalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
      {checked.map((brand, at) => (
        <BrandBadge
          key={brand.id}
          item={brand}
          isLast={at === checked.length - 1}
          removeBrand={remove}
          style={{ backgroundColor: badgeColor }}
        />
      ))}
    </ScrollView>
  )
})

const styles = StyleSheet.create({
  content: { paddingHorizontal: Theme.screenWidthPadding, paddingVertical: Theme.aligned(6) },
})
