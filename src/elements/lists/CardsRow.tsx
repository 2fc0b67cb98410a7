import { observer } from 'mobx-react-lite'
import { type ReactNode, startTransition, useState } from 'react'
import {
  type NativeScrollEvent,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { unattended } from '../../core/operations/operations'
import type { Pages } from '../../models/Pages'
import { isRTL, strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ButtonOutlined } from '../buttons/ButtonOutlined'
import { Spinner } from '../Spinner'
import { SideScroll } from './SideScroll'
import { useReadingOn } from './useReadingOn'

interface CardsRowProps<Item> {
  data: readonly Item[]
  keyExtractor(item: Item): string
  renderCard(item: Item): ReactNode
  /** Of a card with the room around it. */
  width: number
  /** The cards that stand ready from the edge of the screen on, where it shows about one at a time. */
  ahead?: number
  /** Of the room around a card. */
  style?: StyleProp<ViewStyle>
  contentContainerStyle?: StyleProp<ViewStyle>
  /** Stands after the last card. */
  footer?: ReactNode
  /** Of a list that comes in pages: the row reads it on. */
  pages?: Pages
}

/** Cards side by side. Each is made when it is about to come into sight. */
export const CardsRow = <Item,>(props: CardsRowProps<Item>) => {
  const { data, keyExtractor, renderCard, width, ahead = 3, style, pages } = props
  const [reached, setReached] = useState(ahead)
  const follow = (event: NativeScrollEvent) => {
    const inSight = Math.ceil(distanceFromStart(event) / width)
    startTransition(() => setReached(before => Math.max(before, inSight + ahead)))
  }
  return (
    <SideScroll
      scrollEventThrottle={100}
      onScroll={({ nativeEvent }) => follow(nativeEvent)}
      contentContainerStyle={props.contentContainerStyle}
    >
      {data.map((item, at) => (
        <View key={keyExtractor(item)} style={[{ width }, style]}>
          {at < reached && renderCard(item)}
        </View>
      ))}
      {pages ? (
        <NextCards pages={pages} end={data.length <= reached && data}>
          {props.footer}
        </NextCards>
      ) : (
        props.footer
      )}
    </SideScroll>
  )
}

interface NextCardsProps {
  pages: Pages
  end: unknown
  children: ReactNode
}

/** What is still to come of them. */
const NextCards = observer(({ pages, end, children }: NextCardsProps) => {
  const { loadingMore, failed } = pages.pagination
  useReadingOn(pages, end)
  if (failed)
    return (
      <View style={styles.next}>
        <ButtonOutlined text={strings('common.refresh')} onPress={() => unattended(pages.loadMore())} />
      </View>
    )
  return (
    <>
      {loadingMore && <Spinner size="small" style={styles.next} />}
      {children}
    </>
  )
})

const styles = StyleSheet.create({
  next: { justifyContent: 'center', paddingHorizontal: Theme.space18 },
})

/** Where reading goes to the left, a phone counts from the left all the same, and a browser backwards. */
const distanceFromStart = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent): number =>
  isRTL && Platform.OS !== 'web'
    ? contentSize.width - layoutMeasurement.width - contentOffset.x
    : Math.abs(contentOffset.x)
