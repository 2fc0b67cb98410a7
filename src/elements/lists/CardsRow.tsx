import { type ReactNode, startTransition, useState } from 'react'
import { type NativeScrollEvent, Platform, type StyleProp, View, type ViewStyle } from 'react-native'
import { isRTL } from '../../translations'
import { SideScroll } from './SideScroll'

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
  /** Half a screen before the end, and on every step from there. */
  onEndNear?: () => void
}

/** Cards side by side. Each is made when it is about to come into sight. */
export const CardsRow = <Item,>(props: CardsRowProps<Item>) => {
  const { data, keyExtractor, renderCard, width, ahead = 3, style, onEndNear } = props
  const [reached, setReached] = useState(ahead)
  const follow = (event: NativeScrollEvent) => {
    const distance = distanceFromStart(event)
    const inSight = Math.ceil(distance / width)
    startTransition(() => setReached(before => Math.max(before, inSight + ahead)))
    if (distance + 1.5 * event.layoutMeasurement.width > event.contentSize.width) onEndNear?.()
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
      {props.footer}
    </SideScroll>
  )
}

/** Where reading goes to the left, a phone counts from the left all the same, and a browser backwards. */
const distanceFromStart = ({ contentOffset, contentSize, layoutMeasurement }: NativeScrollEvent): number =>
  isRTL && Platform.OS !== 'web'
    ? contentSize.width - layoutMeasurement.width - contentOffset.x
    : Math.abs(contentOffset.x)
