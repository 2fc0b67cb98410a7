/*
 * Shows the checked categories as badges that can be removed, either wrapped over lines or in one
 * strip. The list is the shared state: the observer redraws when it changes, and a separate
 * reaction asks for the layout change to be animated.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { BrandBadge } from '../../elements/BrandBadge'
import { ChipStrip } from '../../elements/ChipStrip'
import type { CategoriesList } from '../../models/spaces/parts/CategoriesList'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme } from '../../utils/theme'

interface CategoryChipsProps {
  list: CategoriesList
  /** Over several lines, instead of one that scrolls. */
  wrapped?: boolean
}

/** What a space says it is. Each can be taken back. */
export const CategoryChips = observer(({ list, wrapped }: CategoryChipsProps) => {
  // A MobX reaction skips its effect on the first run, so the chips present at mounting ask for no
  // animation. Its disposer is returned as the cleanup, which ends it on unmounting or when
  // another list comes.
  useEffect(() => reaction(() => list.checkedIds, animateNextLayout), [list])
  const chips = list.checked.map(category => (
    <BrandBadge key={category.id} isCategory isLast item={category} removeBrand={list.remove} />
  ))
  // Returning here leaves no empty padded row behind. Hooks must stay above this line, or their
  // number would differ between renders.
  if (!chips.length) return null
  return wrapped ? <View style={styles.chips}>{chips}</View> : <ChipStrip>{chips}</ChipStrip>
})

const styles = StyleSheet.create({
  chips: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: Theme.aligned(6),
    paddingVertical: Theme.aligned(6),
  },
})
