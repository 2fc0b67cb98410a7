/*
 * Flattens the sections into one array of lines, a header line followed by the rows of its
 * section, and gives that to `List` as plain data. Each line carries its section, so what to draw,
 * its item type and its separator are decided from the line itself.
 */
import { type ComponentType, type ReactNode, useMemo } from 'react'
import { List, type ListProps } from './List'

export interface Section<Item> {
  key: string
  data: readonly Item[]
}

export interface SectionedListProps<Item, S extends Section<Item>>
  extends Omit<ListProps<Item>, 'pages' | 'data' | 'renderItem' | 'ItemSeparatorComponent' | 'getItemType'> {
  sections: readonly S[]
  renderItem(info: { item: Item; index: number; section: S }): ReactNode
  renderSectionHeader?(info: { section: S }): ReactNode
  /** Stands between two rows of one section. */
  ItemSeparatorComponent?: ComponentType
}

/**
 * `index` counts within a section: with sections of 2 and 3 rows there are 7 lines, and the first
 * row of the second section has index 0 although it is `lines[4]`. A section without rows still
 * gives its header line.
 */
type Line<Item, S> = { key: string; section: S } & (
  | { isHeader: true }
  | { isHeader: false; item: Item; index: number }
)

/** A list whose rows stand in sections, each under its header. */
export const SectionedList = <Item, S extends Section<Item>>(props: SectionedListProps<Item, S>) => {
  const { sections, renderItem, renderSectionHeader, keyExtractor, ItemSeparatorComponent, ...rest } = props
  // biome-ignore lint/correctness/useExhaustiveDependencies: a key depends on its row alone
  const lines = useMemo(
    () =>
      sections.flatMap((section): Line<Item, S>[] => [
        { isHeader: true, section, key: `section ${section.key}` },
        ...section.data.map((item, index) => ({
          isHeader: false as const,
          section,
          item,
          index,
          key: keyExtractor(item, index),
        })),
      ]),
    [sections],
  )
  // Kept between renders because a new function would be another component type to React, which
  // would mount the separators anew.
  const Separator = useMemo(
    () =>
      ItemSeparatorComponent &&
      (({ leadingItem, trailingItem }: Record<'leadingItem' | 'trailingItem', Line<Item, S>>) =>
        leadingItem.isHeader || trailingItem.isHeader ? null : <ItemSeparatorComponent />),
    [ItemSeparatorComponent],
  )
  return (
    <List
      {...(rest as Omit<ListProps<Line<Item, S>>, 'pages' | 'data' | 'renderItem' | 'keyExtractor'>)}
      data={lines}
      keyExtractor={({ key }) => key}
      getItemType={({ isHeader }) => (isHeader ? 'header' : 'row')}
      ItemSeparatorComponent={Separator}
      renderItem={line => (line.item.isHeader ? renderSectionHeader?.(line.item) : renderItem(line.item))}
    />
  )
}
