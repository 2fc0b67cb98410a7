/*
 * Stacks two strips of posts over the title and the mode switch of the world's section, and tells
 * its owner two distances to scroll by. The end of the first strip is reported at layout, the
 * start of the world's section only when a strip's footer is pressed.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { type HostInstance, StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { FeedListType } from '../../../models/enumerations'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { ListModeBox, type Mode } from '../ListModeBox'
import { InterestingTodayHorizontalList } from './InterestingTodayHorizontalList'

export interface DiscoverHeaderProps {
  mode: Mode
  onSelectMode: (mode: Mode) => void
  /** The user wants to see the posts of the whole world, which begin so far down. */
  onMore?: (offset: number) => void
  /** How far down the strip of the day ends. */
  onStripEnd?: (offset: number) => void
}

/**
 * Measured from the viewport, so the value changes with scrolling. Only the difference between two
 * of them is of use here.
 */
const topOf = (view: HostInstance): number => view.getBoundingClientRect().top

/** What happens today and nearby, over the posts of the whole world. */
export const DiscoverHeader = observer((props: DiscoverHeaderProps) => {
  const { mode, onSelectMode, onMore, onStripEnd } = props
  const header = useRef<HostInstance>(null)
  const world = useRef<HostInstance>(null)
  const showWorld = () => {
    // Both tops move alike when scrolled, so their difference holds: with the header at -300 and
    // the world's section at 340, the offset is 340 - (-300) = 640. Nothing is reported while
    // either view is not mounted.
    if (header.current && world.current) onMore?.(topOf(world.current) - topOf(header.current))
  }
  // The height of the first view serves as the offset of its end only because nothing stands above
  // it in the header. A strip that draws nothing leaves a height of 0.
  return (
    <View ref={header}>
      <View onLayout={({ nativeEvent }) => onStripEnd?.(nativeEvent.layout.height)}>
        <InterestingTodayHorizontalList type={FeedListType.TodayList} onMore={showWorld} />
      </View>
      <InterestingTodayHorizontalList type={FeedListType.UsersList} onMore={showWorld} />
      <View ref={world} style={styles.world}>
        <AppText size={18} weight="700" lineHeight={21} style={styles.title}>
          {strings('interesting.world')}
        </AppText>
        <ListModeBox mode={mode} onSelect={onSelectMode} rightIcon="star" />
      </View>
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  world: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    marginHorizontal: aligned(15),
    paddingTop: aligned(22),
    paddingBottom: aligned(25),
    borderTopWidth: 1,
    borderTopColor: Theme.bgColorLightGray,
  },
  title: { flex: 1 },
})
