/*
 * Shows the ticked items of a picker as a strip of chips, and removing a chip unticks its item in
 * the picker.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { BrandBadge } from '../../../elements/BrandBadge'
import { ChipStrip } from '../../../elements/ChipStrip'
import { animateNextLayout } from '../../../utils/animateNextLayout'
import type { Picker } from './Picker'

/** What is ticked, also when a search hides its row. */
export const HorizontalList = observer(({ list }: { list: Picker }) => {
  // The reaction skips the first value and fires on later changes; its disposer is returned, so a
  // new list or an unmount ends it.
  useEffect(() => reaction(() => list.checkedIds, animateNextLayout), [list])
  const { checked } = list
  // Stays below the effect, because hooks must run on every render.
  if (!checked.length) return null
  return (
    <ChipStrip>
      {checked.map(item => (
        <BrandBadge
          key={item.id}
          isLast
          item={item}
          isCategory={'name' in item}
          removeBrand={() => item.setChecked(false)}
        />
      ))}
    </ChipStrip>
  )
})
