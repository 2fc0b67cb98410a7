/*
 * Edits the opening hours of a week, after first asking whether the user wants to give any. The
 * schedule form holds the state: isAsking selects the question or the editor, days supplies the
 * rows, and error is shown below them. Each row binds two time fields and tells its item when
 * focus moves. When the list changes its size, it scrolls to the field in focus.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { type LayoutChangeEvent, ScrollView, type ScrollViewInstance, StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FittedText } from '../../elements/FittedText'
import { FormError } from '../../elements/forms/FormError'
import { FormInputBlock } from '../../elements/forms/FormInputBlock'
import { Icon } from '../../elements/Icon'
import type { ProxyField } from '../../models/kit/ProxyField'
import type { SpaceForm } from '../../models/spaceForms/SpaceForm'
import type { WorkScheduleItem } from '../../models/spaceForms/WorkScheduleForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { dayNames } from '../spacePage/WorkSchedule'

/** The opening hours of a week, for whoever wants to give some. */
export const WorkScheduleInfo = observer(({ form }: { form: SpaceForm }) => {
  const { isAsking, begin, days, error } = form.workScheduleForm
  const weekRef = useRef<ScrollViewInstance>(null)
  /** The keyboard takes the room of the last days, and must not hide the one that it has come for. */
  const keepInSight = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Each of these may be missing: the list before it is mounted, or the input when no field has
    // focus. The optional calls then do nothing, and the scroll position stays.
    const week = weekRef.current
    const content = week?.getInnerViewRef()
    const input = form.workScheduleForm.fieldInFocus?.inputRef.current
    // The position is measured against the scrolled content, not the screen, so it can be used as
    // an offset. With y 500, height 44, a gap of 8 and a visible height of 300, the list scrolls
    // to 252: the input ends at 544, just 8 above the visible end at 552.
    if (content)
      input?.measureLayout(content, (_x, y, _width, height) =>
        week?.scrollTo({ y: y + height + Theme.space8 - layout.height }),
      )
  }
  // Putting it off only closes the sheet; begin is called by the second button alone.
  if (isAsking)
    return (
      <View style={styles.question}>
        <View style={styles.middle}>
          <Icon name="calendar" size={aligned(42)} color={Theme.grayIconColor} />
          <AppText size={16} lineHeight={22} color={Theme.grayIconColor} style={styles.centered}>
            {strings('schedule.add.info')}
          </AppText>
        </View>
        <Button text={strings('specify.later')} onPress={form.closeBottomSheet} />
        <ButtonOutlined text={strings('common.schedule.add')} onPress={begin} />
      </View>
    )
  // The header and the error stand outside the ScrollView, so they stay in view while the days
  // scroll. Object.entries types its keys as plain strings, hence the cast before the day's name
  // is looked up.
  return (
    <View style={styles.editor}>
      <View style={styles.line}>
        <AppText size={15} weight="700" style={styles.day}>
          {strings('common.week_days')}
        </AppText>
        <AppText size={15} weight="700" style={styles.times}>
          {strings('common.work_time')}
        </AppText>
      </View>
      <ScrollView
        ref={weekRef}
        keyboardShouldPersistTaps="handled"
        onLayout={keepInSight}
        style={styles.week}
      >
        {Object.entries(days).map(([day, item]) => (
          <Day key={day} name={strings(dayNames[day as keyof typeof dayNames])} item={item} />
        ))}
      </ScrollView>
      <FormError text={error} style={styles.error} />
    </View>
  )
})

const Day = ({ name, item }: { name: string; item: WorkScheduleItem }) => {
  // Joining both flags in one string lets a single reaction watch the two fields. Going from the
  // first to the second turns "true false" into "false true", and complete runs. It runs when
  // focus arrives as well as when it leaves, but not on mounting, so complete has to cope with a
  // half-filled item.
  useEffect(() => reaction(() => `${item.fromField.focused} ${item.toField.focused}`, item.complete), [item])
  return (
    <View style={styles.line}>
      <FittedText
        numberOfLines={1}
        // The longest names leave no room for more, and the others should look like them.
        maxFontSizeMultiplier={1.1}
        size={15}
        weight="500"
        style={styles.day}
      >
        {name}
      </FittedText>
      <Time name={name} field={item.fromField} placeholder={strings('schedule.placeholder.from')} />
      <Time name={name} field={item.toField} placeholder={strings('schedule.placeholder.to')} />
    </View>
  )
}

interface TimeProps {
  name: string
  field: ProxyField
  placeholder: string
}

/**
 * The placeholder repeats on each day, so the label adds the day's name to tell the inputs apart:
 * "Monday" and "from" give "Monday, from".
 */
const Time = ({ name, field, placeholder }: TimeProps) => (
  <FormInputBlock
    type="time"
    field={field}
    label={`${name}, ${placeholder}`}
    placeholder={placeholder}
    wrapperStyle={styles.time}
    inputStyle={styles.digits}
  />
)

const { aligned } = Theme

/**
 * The heading over the times has flex 2 because it spans two inputs of flex 1 each, with the day
 * as the remaining share. The zero minWidth lets a long day name shrink instead of pushing the
 * inputs aside.
 */
const styles = StyleSheet.create({
  question: { flex: 1, padding: Theme.screenWidthPadding, paddingBottom: aligned(50), gap: aligned(15) },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: Theme.space16 },
  centered: { textAlign: 'center' },
  editor: { flex: 1 },
  week: { borderTopWidth: 1, borderBottomWidth: 1, borderColor: Theme.borderGreyColor },
  error: { paddingVertical: Theme.space8, paddingHorizontal: Theme.screenWidthPadding },
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space10,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  day: { flex: 1, minWidth: 0 },
  digits: { paddingHorizontal: Theme.space10 },
  time: { flex: 1, alignSelf: 'auto' },
  times: { flex: 2 },
})
