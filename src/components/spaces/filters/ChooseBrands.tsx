import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { CheckBox } from '../../../elements/CheckBox'
import { FastImageWithIndicator } from '../../../elements/FastImageWithIndicator'
import type { ListHandle } from '../../../elements/lists/List'
import { ListLoader } from '../../../elements/lists/ListLoader'
import { NothingWasFoundText } from '../../../elements/lists/NothingWasFoundText'
import { RetryBlock } from '../../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../../elements/lists/ScrollListWithShadow'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import { Touchable } from '../../../elements/Touchable'
import type { Brand } from '../../../models/spaces/BrandsList'
import type { Category } from '../../../models/spaces/parts/Category'
import { Theme } from '../../../utils/theme'
import type { Picker } from './Picker'

interface ChooseBrandsProps {
  list: Picker
  onScroll?: ScrollHandler
  /** How much of the list reaches beyond the screen. */
  hiddenHeight?: number
}

/** The brands or categories to tick. */
export const ChooseBrands = observer(({ list, onScroll, hiddenHeight = 0 }: ChooseBrandsProps) => {
  const rows = useRef<ListHandle>(null)
  useEffect(
    () =>
      reaction(
        () => list.searchField.value,
        () => rows.current?.scrollToOffset({ offset: 0, animated: false }),
      ),
    [list],
  )
  if (list.loading) return <ListLoader />
  if (list.failed) return <RetryBlock onPress={() => list.load()} />
  const data: readonly (Brand | Category)[] = list.list.listFiltered
  return (
    <ScrollListWithShadow
      listType="FlatList"
      ref={rows}
      onScroll={onScroll}
      flatListProps={{
        data,
        renderItem: drawRow,
        keyExtractor: ({ id }) => id,
        ListEmptyComponent: list.nothingFound ? <NothingWasFoundText /> : undefined,
        contentContainerStyle: [styles.rows, { paddingBottom: BUTTONS_ROOM + hiddenHeight }],
      }}
    />
  )
})

const drawRow = ({ item }: { item: Brand | Category }) => {
  const brand = 'shortName' in item ? item : undefined
  return (
    <Touchable
      role="checkbox"
      aria-checked={item.checked}
      onPress={() => item.setChecked(!item.checked)}
      style={[styles.row, brand && styles.brand]}
    >
      {brand?.logo ? <FastImageWithIndicator source={{ uri: brand.logo }} style={styles.logo} /> : null}
      <View style={styles.texts}>
        <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={styles.name}>
          {'shortName' in item ? item.shortName : item.name}
        </Text>
        {brand?.space?.name ? (
          <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.space}>
            {brand.space.name}
          </Text>
        ) : null}
      </View>
      <CheckBox size={aligned(26)} checked={item.checked} />
    </Touchable>
  )
}

const { aligned } = Theme

/** The buttons over the list hide nothing of its end. */
const BUTTONS_ROOM = aligned(90)

const styles = StyleSheet.create({
  rows: { paddingHorizontal: Theme.screenWidthPadding },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: aligned(48), gap: Theme.space12 },
  brand: { paddingVertical: Theme.space8 },
  logo: { width: aligned(44), height: aligned(44), borderRadius: Theme.space8 },
  texts: { flex: 1 },
  name: {
    color: Theme.mainDark,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    lineHeight: Theme.fontSize22,
  },
  space: {
    color: Theme.grayIconColor,
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize13,
    lineHeight: Theme.fontSize18,
  },
})
