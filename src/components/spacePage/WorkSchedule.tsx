import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { TabWorkscheduleData } from '../../api/records/spaces'
import { AppText } from '../../elements/AppText'
import { FittedText } from '../../elements/FittedText'
import { WorkscheduleDays } from '../../models/enumerations'
import { isRTL, strings } from '../../translations'
import { Theme } from '../../utils/theme'

export const dayNames: Record<(typeof WorkscheduleDays)[number], string> = {
  mon: 'common.monday',
  tue: 'common.tuesday',
  wed: 'common.wednesday',
  thu: 'common.thursday',
  fri: 'common.friday',
  sat: 'common.saturday',
  sun: 'common.sunday',
}

/** Digits alone would stand from left to right in Arabic too, and the closing time would come first. */
const readingOrder = () => (isRTL ? '\u200F' : '')

/** A week's opening hours to read: a line for each day that has some. `item` is what the space's tab keeps. */
export const WorkSchedule = observer(({ item }: { item?: unknown }) => {
  const week = TabWorkscheduleData(item)
  return (
    <View>
      {WorkscheduleDays.map(day => {
        const { from, to } = week?.[day] ?? {}
        if (!from && !to) return null
        return (
          <View key={day} style={styles.line}>
            <FittedText weight="500" style={styles.day}>
              {strings(dayNames[day])}
            </FittedText>
            <AppText weight="500">{`${readingOrder()}${from || '...'} — ${to || '...'}`}</AppText>
          </View>
        )
      })}
    </View>
  )
})

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', paddingVertical: Theme.aligned(3) },
  day: { width: '36%', marginEnd: Theme.space10 },
})
