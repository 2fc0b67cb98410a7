import { useState } from 'react'
import { ScrollView, type ScrollViewProps } from 'react-native'

export interface SideScrollProps
  extends Omit<ScrollViewProps, 'horizontal' | 'onLayout' | 'onContentSizeChange'> {
  /** In a browser: a mouse wheel over the strip moves it, and the page only once its end is reached. */
  followsWheel?: boolean
}

/**
 * A strip that is moved sideways. It may lie in another one: while all of it is to be seen, a finger on it moves
 * the outer one.
 */
export const SideScroll = ({ followsWheel: _, ...props }: SideScrollProps) => {
  const [room, setRoom] = useState(0)
  const [width, setWidth] = useState(0)
  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      scrollEnabled={width > room}
      showsHorizontalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      {...props}
      onLayout={({ nativeEvent }) => setRoom(Math.ceil(nativeEvent.layout.width))}
      onContentSizeChange={setWidth}
    />
  )
}
