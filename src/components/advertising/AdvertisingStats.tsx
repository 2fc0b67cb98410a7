/*
 * Shows three figures side by side: views, price and time. An ended advertisement gives the time
 * it lasted, a running one the hours it has left. The texts are prepared in one list first, so
 * that all three go through the same column markup.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { FittedText } from '../../elements/FittedText'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { pointsNoun } from '../../models/points/pointsText'
import { strings } from '../../translations'
import { withUnit } from '../../translations/withMark'
import { formatPoints } from '../../utils/format'
import { Theme } from '../../utils/theme'

/** So many hours before its end, an advertisement calls for attention. */
const AD_CRITICAL_TIME = 5

/** How often an advertisement was seen, what it cost, and how long it runs or ran. */
export const AdvertisingStats = observer(({ item }: { item: AdvertisingNew }) => {
  const { archived, currentViews, price, remainingTime, actualLifetime } = item
  // Urgency is for running advertisements and includes the limit: with 5 hours left the column
  // takes the error colour, with 6 it does not. Views and price leave `isUrgent` out, which counts
  // as false. `actualLifetime` is shown as it comes, without `formatPoints`.
  const figures = [
    { value: formatPoints(currentViews), label: strings('common.views') },
    { value: formatPoints(price), label: pointsNoun(price) },
    {
      value: archived ? actualLifetime : formatPoints(remainingTime),
      label: withUnit(strings(archived ? 'common.lasted' : 'advertising.left'), strings('common.hour')),
      isUrgent: !archived && remainingTime <= AD_CRITICAL_TIME,
    },
  ]
  // The labels serve as keys, so the three must differ. The dividing line stands at the start of
  // the second and third columns, as `at > 0` leaves out the first.
  return (
    <View style={styles.row}>
      {figures.map(({ value, label, isUrgent }, at) => (
        <View key={label} style={[styles.column, at > 0 && styles.divided]}>
          <AppText
            size={16}
            weight="700"
            lineHeight={20}
            color={isUrgent ? Theme.errorTextColor : Theme.mainDark}
          >
            {value}
          </AppText>
          <FittedText
            numberOfLines={1}
            size={12}
            lineHeight={16}
            color={isUrgent ? Theme.errorTextColor : Theme.darkGrayIconColor}
            style={styles.label}
          >
            {label.toLowerCase()}
          </FittedText>
        </View>
      ))}
    </View>
  )
})

/**
 * Equal `flex` shares the width evenly. The label stretches across its column, which gives the
 * fitted text a definite width.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: Theme.space12 },
  column: { flex: 1, alignItems: 'center', paddingHorizontal: Theme.space8 },
  divided: { borderStartWidth: StyleSheet.hairlineWidth, borderStartColor: Theme.borderGreyColor },
  label: { alignSelf: 'stretch', textAlign: 'center' },
})
