/*
 * Shows the counters of a space, either in one centred line for a person or as divided columns for
 * a community. The model's spaceCounters decides which counters there are and what a press on each
 * opens; this code lays them out.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText, TextPart } from '../../elements/AppText'
import { SubscriptionsCountSkeleton } from '../../elements/skeletons'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { type SpaceCounter, spaceCounters } from '../../models/spaces/spaceCounters'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface SpaceOrProfileStatsViewProps {
  space: Space
  /** Shows the space as a person, whatever it is. */
  isProfile?: boolean
}

/** How many people are behind a space, and the way to them. */
export const SpaceOrProfileStatsView = observer(({ space, isProfile }: SpaceOrProfileStatsViewProps) => {
  // Passing false does not force the community look: a self-employed space is still drawn as a
  // person.
  const isPerson = isProfile || space.isSelfEmployed
  // Skeletons appear while a space loads for the first time. One that is already whole keeps its
  // counts on screen while it loads again.
  return (
    <View style={[styles.row, isPerson && styles.person]}>
      {spaceCounters(space, isPerson).map((counter, at) => (
        <View key={counter.id} style={!isPerson && [styles.column, at > 0 && styles.divided]}>
          {space.loading && !space.isWhole ? (
            <View style={styles.skeleton}>
              <SubscriptionsCountSkeleton />
            </View>
          ) : (
            <CounterButton counter={counter} isInLine={isPerson} />
          )}
        </View>
      ))}
    </View>
  )
})

const CounterButton = ({ counter, isInLine }: { counter: SpaceCounter; isInLine: boolean }) => {
  // A count of zero stays visible but cannot be pressed. In line the text reads like "128
  // followers"; in a column the number stands above the noun, which is why two lines are allowed
  // there.
  const { count, noun, open } = counter
  return (
    <Touchable disabled={!count} aria-label={`${count} ${noun}`} onPress={open} style={styles.button}>
      <AppText
        allowFontScaling={false}
        numberOfLines={isInLine ? 1 : 2}
        size={13}
        lineHeight={18}
        color={Theme.darkGrayIconColor}
        style={styles.noun}
      >
        <TextPart size={isInLine ? 13 : 16} weight="700" color={Theme.mainDark}>
          {count}
        </TextPart>
        {isInLine ? ' ' : '\n'}
        {noun}
      </AppText>
    </Touchable>
  )
}

/**
 * The button is at least 44 units wide and high, so even a single digit is easy to hit.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: aligned(44) },
  person: { justifyContent: 'center', gap: Theme.space24 },
  column: { flexGrow: 1, flexShrink: 1, paddingHorizontal: aligned(4) },
  divided: { borderStartWidth: StyleSheet.hairlineWidth, borderStartColor: Theme.borderGreyColor },
  skeleton: { alignSelf: 'center', maxWidth: '100%' },
  button: { minWidth: aligned(44), minHeight: aligned(44), justifyContent: 'center' },
  noun: { textAlign: 'center', textTransform: 'lowercase' },
})
