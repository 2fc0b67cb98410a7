import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { BrandBadge } from '../../../elements/BrandBadge'
import { animateNextLayout } from '../../../utils/animateNextLayout'
import { Theme } from '../../../utils/theme'
import type { Picker } from './Picker'

/** What is ticked, also when a search hides its row. */
export const HorizontalList = observer(({ list }: { list: Picker }) => {
  useEffect(() => reaction(() => list.checkedIds, animateNextLayout), [list])
  const { checked } = list
  if (!checked.length) return null
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      style={styles.strip}
      contentContainerStyle={styles.chips}
    >
      {checked.map((item, at) => (
        <BrandBadge
          key={item.id}
          item={item}
          isCategory={'name' in item}
          isLast={at === checked.length - 1}
          removeBrand={() => item.setChecked(false)}
        />
      ))}
    </ScrollView>
  )
})

const styles = StyleSheet.create({
  strip: { flexGrow: 0 },
  chips: { paddingVertical: Theme.aligned(6), paddingHorizontal: Theme.screenWidthPadding },
})
