/*
 * Shows one month at a time in a pager, from the month of `since` up to the current one, with days
 * that can be ticked. Months are addressed by page number, counted from the first one, and the
 * arrows and the pager set the same `page` state. The caller holds the chosen days: a press only
 * reports a day, and the ticks follow `chosen`.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { currentTime } from '../utils/currentTime'
import { dateToString, isDatesEqual, monthToString, weekdayToString } from '../utils/dates'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { Icon } from './Icon'
import { Pager, type Tap } from './Pager'
import { Touchable } from './Touchable'

interface MonthsCalendarProps {
  /** A moment of the first month that can be turned to. The last one is that of today. */
  since: number
  /** The beginnings of days, as `onDayPress` tells them. */
  chosen: readonly number[]
  onDayPress(day: number): void
}

/**
 * Enough for the longest case: 6 empty cells and 31 days make 37, which reaches into a sixth row.
 * A fixed count gives all months the same height.
 */
const WEEKS = 6

/** The days of a month by its weeks, which begin on Monday. Those of other months are left out. */
const weeksOf = (month: Date): (number | undefined)[][] => {
  // The number of empty cells before the 1st. `getDay` counts from Sunday as 0, so Monday gives 0,
  // Wednesday (3 + 6) % 7 = 2 and Sunday 6.
  const before = (month.getDay() + 6) % 7
  const day = (cell: number) => {
    // Day numbers outside the month roll over into its neighbours, which the comparison of months
    // then finds. With two cells before the 1st, cell 0 asks for day -1 and stays empty, while
    // cell 2 asks for day 1.
    const date = new Date(month.getFullYear(), month.getMonth(), cell - before + 1)
    return date.getMonth() === month.getMonth() ? date.getTime() : undefined
  }
  return Array.from({ length: WEEKS }, (_week, row) =>
    Array.from({ length: 7 }, (_day, column) => day(7 * row + column)),
  )
}

/**
 * 1 January 2024 was a Monday, so these dates name the columns in their order.
 */
const weekdays = Array.from({ length: 7 }, (_, at) => new Date(2024, 0, 1 + at))

/** Past months up to this one, side by side. */
export const MonthsCalendar = ({ since, chosen, onDayPress }: MonthsCalendarProps) => {
  // Kept from the first render, so the last page stays the same when midnight passes.
  const [today] = useState(() => new Date(currentTime()))
  const first = new Date(since)
  // With `since` in November 2023, a date in February 2024 gives 12 * 1 + 1 - 10 = 3.
  const pageOf = (date: Date) =>
    12 * (date.getFullYear() - first.getFullYear()) + date.getMonth() - first.getMonth()
  const last = pageOf(today)
  // Opens at the month of the first entry in `chosen`, or at today's if there is none. Later
  // changes of `chosen` do not turn the page.
  const [page, setPage] = useState(() => pageOf(new Date(chosen[0] ?? today)))
  // The reverse of `pageOf`. `Date` carries months past December into the next year: November 2023
  // and page 3 make month 13, which is February 2024.
  const monthAt = (at: number) => new Date(first.getFullYear(), first.getMonth() + at, 1)
  return (
    <View>
      <View style={styles.header}>
        <Turn backwards month={monthAt(page - 1)} disabled={page === 0} to={() => setPage(page - 1)} />
        <AppText role="heading" aria-live="polite" size={16} weight="700" color={Theme.mainDark}>
          {monthToString(monthAt(page))}
        </AppText>
        <Turn month={monthAt(page + 1)} disabled={page === last} to={() => setPage(page + 1)} />
      </View>
      <View aria-hidden style={styles.week}>
        {weekdays.map(day => (
          <AppText
            key={day.getDay()}
            maxFontSizeMultiplier={1.2}
            size={13}
            color={Theme.grayIconColor}
            style={styles.weekday}
          >
            {weekdayToString(day)}
          </AppText>
        ))}
      </View>
      <View style={styles.month}>
        <Pager page={page} onChange={setPage}>
          {tap =>
            Array.from({ length: last + 1 }, (_, at) => (
              <View key={`${monthAt(at)}`}>
                {/* The others come into view no sooner than these. */}
                {Math.abs(at - page) <= 1 && (
                  <Month
                    month={monthAt(at)}
                    today={today}
                    chosen={chosen}
                    onDayPress={onDayPress}
                    tap={tap}
                  />
                )}
              </View>
            ))
          }
        </Pager>
      </View>
    </View>
  )
}

interface TurnProps {
  /**
   * Flips the arrow on top of the mirroring that `Icon` does for right-to-left reading, so both
   * directions stay correct.
   */
  backwards?: boolean
  month: Date
  disabled: boolean
  to(): void
}

const Turn = ({ backwards, month, disabled, to }: TurnProps) => (
  <Touchable aria-label={monthToString(month)} disabled={disabled} onPress={to} style={styles.turn}>
    <View style={backwards && styles.backwards}>
      <Icon name="next" size={Theme.fontSize16} color={disabled ? Theme.lightGreyColor : Theme.tintColor} />
    </View>
  </Touchable>
)

interface MonthProps extends Omit<MonthsCalendarProps, 'since'> {
  month: Date
  today: Date
  /**
   * Wraps each press, so that the end of a drag across the pager does not tick a day.
   */
  tap: Tap
}

const Month = ({ month, today, chosen, onDayPress, tap }: MonthProps) =>
  weeksOf(month).map((week, row) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a week is its place
    <View key={row} style={styles.week}>
      {week.map((day, column) => {
        // biome-ignore lint/suspicious/noArrayIndexKey: a day is its place
        if (day === undefined) return <View key={column} style={styles.day} />
        // Compares exact milliseconds, so an entry matches only if it is the same local beginning
        // of a day that `weeksOf` builds.
        const isChosen = chosen.includes(day)
        const color = isChosen ? Theme.bgColor : isDatesEqual(day, today) ? Theme.tintColor : Theme.mainDark
        return (
          <Touchable
            key={day}
            accessibilityRole="checkbox"
            aria-checked={isChosen}
            aria-label={dateToString(day)}
            onPress={tap(() => onDayPress(day))}
            style={styles.day}
          >
            <View style={[styles.mark, isChosen && styles.chosen]}>
              <AppText maxFontSizeMultiplier={1.2} size={16} color={color}>
                {new Date(day).getDate()}
              </AppText>
            </View>
          </Touchable>
        )
      })}
    </View>
  ))

const { aligned } = Theme

/**
 * The pager stretches to its parent, so `month` needs a height of its own: six rows of this.
 */
const DAY = aligned(46)

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  turn: { width: aligned(53), height: aligned(48), alignItems: 'center', justifyContent: 'center' },
  backwards: { transform: [{ scaleX: -1 }] },
  week: { flexDirection: 'row' },
  weekday: { flex: 1, textAlign: 'center', marginVertical: Theme.space8 },
  month: { height: WEEKS * DAY },
  day: { flex: 1, height: DAY, alignItems: 'center', justifyContent: 'center' },
  mark: {
    width: aligned(38),
    height: aligned(38),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(19),
  },
  chosen: { backgroundColor: Theme.tintColor },
})
