/*
 * Hands the shared `SliderProps` to the native slider, as the web variant of this component hands
 * them to a browser input, so a change to those props concerns both. The value belongs to the
 * caller: a drag or a tap on the track reports through `onChange`, and the caller passes the new
 * `value` back.
 */
import NativeSlider from '@react-native-community/slider'
import { StyleSheet } from 'react-native'
import { Theme } from '../utils/theme'
import type { SliderProps } from './sliderTypes'

/** Chooses a number by dragging. */
export const Slider = ({ value, onChange, minimum, maximum, step, label, valueText }: SliderProps) => (
  <NativeSlider
    tapToSeek
    value={value}
    onValueChange={onChange}
    minimumValue={minimum}
    maximumValue={maximum}
    step={step}
    minimumTrackTintColor={Theme.tintColor}
    maximumTrackTintColor={Theme.bgColorLightGray}
    thumbTintColor={Theme.tintColor}
    accessibilityLabel={label}
    accessibilityValue={{ text: valueText }}
    style={styles.slider}
  />
)

const styles = StyleSheet.create({ slider: { height: Theme.aligned(44) } })
