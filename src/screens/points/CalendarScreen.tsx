/*
 * Lets the user pick days for the history of points. The choice lives in the calendar of the
 * transactions list and not in this screen, so it takes effect there as soon as a day is pressed.
 * Accepting just goes back and keeps it, while the back button of the header clears it too.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Button } from '../../elements/buttons/Button'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { MonthsCalendar } from '../../elements/MonthsCalendar'
import { TitledScreen } from '../../elements/TitledScreen'
import { strings } from '../../translations'
import { currentTime } from '../../utils/currentTime'
import { Theme } from '../../utils/theme'

/**
 * The first day of this month a year ago, at local midnight: on 17 May 2024 it gives 1 May 2023.
 */
const aYearAgo = (): number => {
  const now = new Date(currentTime())
  return new Date(now.getFullYear() - 1, now.getMonth(), 1).getTime()
}

/** One or two days between which the history of points is shown. Whoever goes back wants all of it. */
export const CalendarScreen = observer(() => {
  const { model, navigateBack } = appProvider.application
  const { list, calendar } = model.transactionsList
  // The methods are taken off the calendar and passed on as plain handlers, so they must stay
  // bound to it.
  const { chosenDates, isChosenDatesEmpty, setChosenDates, clear } = calendar
  const leave = () => {
    navigateBack()
    clear()
  }
  // The months begin at the oldest transaction or a year ago, whichever is earlier; an empty list
  // leaves the year. Dates that are missing or 0 are filtered out, as Math.min would turn them
  // into NaN or the year 1970.
  return (
    <TitledScreen title={strings('common.calendar')} onBack={leave}>
      <MonthsCalendar
        since={Math.min(aYearAgo(), ...list.map(({ date }) => date).filter(Boolean))}
        chosen={chosenDates}
        onDayPress={setChosenDates}
      />
      {!isChosenDatesEmpty && (
        <View style={styles.buttons}>
          <ButtonOutlined text={strings('common.clear')} onPress={clear} style={styles.button} />
          <Button
            withShadow
            text={strings('common.accept')}
            onPress={() => navigateBack()}
            style={styles.button}
          />
        </View>
      )}
    </TitledScreen>
  )
})

const styles = StyleSheet.create({
  buttons: {
    flexDirection: 'row',
    gap: Theme.space16,
    marginTop: Theme.space16,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  button: { flex: 1, height: Theme.aligned(36), borderRadius: Theme.space10 },
})
