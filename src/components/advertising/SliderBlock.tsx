/*
 * Shows a slider with its title and present value above and its two ends below. It keeps no state:
 * changes go out through `onChange`, and the text follows once the caller passes the new `value`
 * down.
 */
import { Platform, StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Slider } from '../../elements/Slider'
import { formatDecimal } from '../../utils/format'
import { Theme } from '../../utils/theme'

interface SliderBlockProps {
  value: number
  onChange: (value: number) => void
  /**
   * `measure` is finished text, set after the number: a `MAX` of 24 with the measure `h` reads `24
   * h`.
   */
  cfg: { title: string; measure: string; MIN: number; MAX: number; STEP: number }
}

/** A number on a scale, with its name and both ends. */
export const SliderBlock = ({ value, onChange, cfg }: SliderBlockProps) => {
  const { title, measure, MIN, MAX, STEP } = cfg
  // One text for the eye and for the slider's `valueText`, so the two cannot differ.
  const valueText = `${formatDecimal(value)} ${measure}`
  // The ends are hidden from screen readers, and the lower one goes without the measure.
  return (
    <View>
      <View style={styles.row}>
        <AppText size={16} lineHeight={22} style={styles.title}>
          {title}
        </AppText>
        <AppText size={16} lineHeight={22} weight="600">
          {valueText}
        </AppText>
      </View>
      <View style={styles.slider}>
        <Slider
          value={value}
          onChange={onChange}
          minimum={MIN}
          maximum={MAX}
          step={STEP}
          label={title}
          valueText={valueText}
        />
      </View>
      <View aria-hidden style={styles.row}>
        {[formatDecimal(MIN), `${MAX} ${measure}`].map(end => (
          <AppText key={end} size={12} color={Theme.grayIconColor}>
            {end}
          </AppText>
        ))}
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: Theme.space8 },
  title: { flexShrink: 1 },
  slider: { marginHorizontal: Platform.OS === 'ios' ? Theme.space10 : 0 },
})
