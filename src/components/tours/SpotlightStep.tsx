/*
 * Draws one step of a tour over the whole screen: a dimmed layer with a hole at the spot, a tip
 * beside it, zones at the sides and a close button. The spot is measured against the layer's own
 * ref, so all of these share its coordinates. Two timers start on mounting: one limits how long a
 * missing spot shows a spinner, the other moves the tour on. Each runs out once, so every step
 * needs a fresh mount, which the parent gives it by a key.
 */
import { useEffect, useRef, useState } from 'react'
import { type HostInstance, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { SpotlightTourController } from '../../models/tours/SpotlightTourController'
import type { TourStep } from '../../models/tours/tutorialTours'
import { onBackPress } from '../../platform/backButton'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { besides, CLOSE, DIM, holeAt, placeOfClose } from './aroundSpot'
import { SpotlightTip, titleOf } from './SpotlightTip'
import { useSpot } from './useSpot'

/** Milliseconds until a step goes on by itself. */
const STEP = 30_000
/** After so many a step is explained without what it points at. */
const PATIENCE = 1000

interface SpotlightStepProps {
  ctrl: SpotlightTourController
  step: TourStep
}

/** Darkens the screen but for what the step is about. Taps at the sides lead back and on. */
export const SpotlightStep = ({ ctrl, step }: SpotlightStepProps) => {
  const layer = useRef<HostInstance>(null)
  // Undefined until the view is found in sight, and again when it goes away; the layer is then
  // dimmed without a hole.
  const spot = useSpot(ctrl, layer)
  const insets = useSafeAreaInsets()
  // Counts from mounting, not from the loss of the spot. A spot that vanishes after 1000 ms gives
  // way to the lone tip at once, without a spinner.
  const isPatient = useFor(PATIENCE)
  const isOver = !useFor(STEP)
  // Moving the tour on has no place in rendering, so it waits for the effect.
  useEffect(() => {
    if (isOver) ctrl.onNext()
  }, [isOver, ctrl])
  useEffect(
    () =>
      onBackPress(() => {
        ctrl.onClose()
        // As with React Native's BackHandler, true marks the press as used up, so that the screen
        // below does not go back as well.
        return true
      }),
    [ctrl],
  )
  return (
    <View ref={layer} role="dialog" aria-modal aria-label={titleOf(step)} style={styles.layer}>
      <View style={spot ? holeAt(spot, step.isArea) : styles.dim} />
      {spot ? (
        <SpotlightTip step={step} {...besides(spot, step.isArea)} />
      ) : isPatient ? (
        <Spinner size="large" color={Theme.bgColor} style={StyleSheet.absoluteFill} />
      ) : (
        <SpotlightTip step={step} style={styles.alone} />
      )}
      {ctrl.currentStepIndex > 0 && (
        <Touchable
          aria-label={strings('common.return')}
          onPress={ctrl.onPrevious}
          style={[styles.zone, styles.atStart]}
        />
      )}
      <Touchable
        aria-label={strings('common.next')}
        onPress={ctrl.onNext}
        style={[styles.zone, styles.atEnd]}
      />
      <Touchable
        aria-label={iconLabel('close')}
        hitSlop={Theme.smallElementsHitSlop}
        onPress={ctrl.onClose}
        style={[styles.close, placeOfClose(insets.top, spot)]}
      >
        <Icon name="close" size={Theme.fontSize16} color={Theme.bgColor} />
      </Touchable>
    </View>
  )
}

/** True for so many milliseconds. */
const useFor = (time: number): boolean => {
  // Turns false once and never back: another `time` would start a new timer but not a new period
  // of true.
  const [isRunning, setRunning] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setRunning(false), time)
    // A step left early must not run out later and move the tour on from the step after it.
    return () => clearTimeout(timer)
  }, [time])
  return isRunning
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', justifyContent: 'center' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: DIM },
  alone: { marginHorizontal: Theme.aligned(45) },
  zone: { position: 'absolute', top: 0, bottom: 0, width: '30%' },
  close: { position: 'absolute', ...CLOSE, alignItems: 'center', justifyContent: 'center' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
})
