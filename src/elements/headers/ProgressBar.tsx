/*
 * Draws a track with a filled line as wide as the share of steps reached, and tells a screen
 * reader the same.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withSpring } from 'react-native-reanimated'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface ProgressBarProps {
  stepsCount: number
  /** Counts from 1. */
  currentStep: number
}

/** How far a step-by-step form has come. */
export const ProgressBar = ({ stepsCount, currentStep }: ProgressBarProps) => {
  // Step 2 of 4 gives 2 / 4 * 100 = 50%. A new step springs on from the present width. The count
  // must be above 0, as it divides.
  const line = useAnimatedStyle(() => ({ width: withSpring(`${(currentStep / stepsCount) * 100}%`) }))
  return (
    <View
      accessible
      accessibilityRole="progressbar"
      aria-label={`${currentStep} ${strings('common.of')} ${stepsCount}`}
      aria-valuemin={0}
      aria-valuemax={stepsCount}
      aria-valuenow={currentStep}
      style={[styles.line, styles.track]}
    >
      <Animated.View style={[styles.line, styles.done, line]} />
    </View>
  )
}

/**
 * The track clips the line, so a spring that overshoots at the last step stays inside.
 */
const styles = StyleSheet.create({
  line: { height: aligned(6), borderRadius: aligned(3) },
  track: { marginTop: aligned(5), backgroundColor: Theme.bgColor, overflow: 'hidden' },
  done: { backgroundColor: Theme.tintColor },
})
