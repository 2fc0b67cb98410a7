/*
 * Lays out tabs in a horizontal scroll view and reports the id of the one pressed. No selection is
 * kept here: the underline moves only when the caller passes the new id back as `value`.
 * FiltersList binds each item to its press handler, and FilterTab draws what it is told. While
 * loading, a skeleton takes the place of the tabs, whatever `data` holds.
 */
import type { Ref } from 'react'
import { type HostInstance, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Icon } from '../Icon'
import { SpotlightViewProvider } from '../SpotlightViewProvider'
import { FilterTabSkeleton } from '../skeletons'
import { Touchable } from '../Touchable'

const { aligned } = Theme

interface FilterTabItem<Id> {
  /**
   * Must be unique as text too, since it becomes the React key: 1 and '1' would clash there,
   * though `===` tells them apart for the selection.
   */
  id: Id
  text: string
  icon?: GlyphName
  /** The step of a tour that points at the tab. */
  keyStepTour?: string
}

interface FiltersListProps<Id> extends Pick<ScrollViewProps, 'scrollEnabled' | 'onLayout'> {
  data: readonly FilterTabItem<Id>[]
  value?: Id
  /**
   * Also called when the tab that is already selected is pressed.
   */
  onSelect(id: Id): unknown
  isLoading?: boolean
}

/** A strip of texts over a list; the selected one says what the list shows. */
export const FiltersList = <Id,>(props: FiltersListProps<Id>) => {
  const { data, value, onSelect, isLoading } = props
  return (
    <ScrollView
      horizontal
      keyboardShouldPersistTaps="handled"
      role={isLoading ? undefined : 'tablist'}
      showsHorizontalScrollIndicator={false}
      scrollEnabled={props.scrollEnabled}
      onLayout={props.onLayout}
      style={styles.strip}
      contentContainerStyle={styles.content}
    >
      {isLoading ? (
        <FilterTabSkeleton />
      ) : (
        data.map((item, at) => {
          // A function, so that it can be called right here without a ref or be handed to
          // SpotlightViewProvider as its child, with room for a ref.
          const tab = (ref?: Ref<HostInstance>) => (
            <FilterTab
              key={`${item.id}`}
              ref={ref}
              item={item}
              selected={item.id === value}
              last={at === data.length - 1}
              onPress={() => onSelect(item.id)}
            />
          )
          // React looks for the key on the outermost element, so FilterTab's own key counts here
          // and the provider needs the same one below.
          if (!item.keyStepTour) return tab()
          return (
            <SpotlightViewProvider key={`${item.id}`} keyStep={item.keyStepTour}>
              {tab}
            </SpotlightViewProvider>
          )
        })
      )}
    </ScrollView>
  )
}

interface FilterTabProps {
  /**
   * The type of the id does not matter to a tab, because `onPress` is already bound to it.
   */
  item: FilterTabItem<unknown>
  selected: boolean
  last: boolean
  onPress(): unknown
  ref?: Ref<HostInstance>
}

const FilterTab = ({ item, selected, last, onPress, ref }: FilterTabProps) => {
  const color = selected ? Theme.tintColor : Theme.textSecondaryGray
  return (
    <Touchable
      ref={ref}
      accessibilityRole="tab"
      aria-selected={selected}
      onPress={onPress}
      style={[styles.tab, last && styles.last]}
    >
      <View style={styles.row}>
        {item.icon && <Icon name={item.icon} size={aligned(16)} color={color} style={styles.icon} />}
        <AppText size={14} weight="600" lineHeight={18} color={color} style={styles.text}>
          {item.text}
        </AppText>
      </View>
      {selected && <View style={styles.underline} />}
    </Touchable>
  )
}

/**
 * A scroll view grows and shrinks by default; the two zeros of `strip` keep it as high as its tabs
 * when it shares a column with a list.
 */
const styles = StyleSheet.create({
  strip: { flexGrow: 0, flexShrink: 0 },
  content: { paddingHorizontal: Theme.space8 },
  tab: { minWidth: aligned(44), alignItems: 'center', paddingHorizontal: Theme.space8 },
  last: { marginEnd: Theme.space8 },
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginEnd: aligned(4) },
  text: { marginVertical: Theme.space12, letterSpacing: -0.24 },
  underline: {
    alignSelf: 'center',
    width: aligned(13),
    height: aligned(3),
    borderRadius: aligned(3),
    backgroundColor: Theme.tintColor,
  },
})
