import { observer } from 'mobx-react-lite'
import { type PropsWithChildren, useEffect, useRef, useState } from 'react'
import { type HostInstance, StyleSheet, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { covered } from '../../elements/covered'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Fading } from '../../elements/modals/Arriving'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { SpotlightTourController } from '../../models/tours/SpotlightTourController'
import type { TourStep } from '../../models/tours/tutorialTours'
import { onBackPress } from '../../platform/backButton'
import { strings } from '../../translations'
import { Theme, withOpacity } from '../../utils/theme'
import { SpotlightTip, titleOf } from './SpotlightTip'
import { type Spot, useSpot } from './useSpot'

/** Milliseconds until a step goes on by itself. */
const STEP = 30_000
/** After so many a step is explained without what it points at. */
const PATIENCE = 1000

interface SpotlightTourHostProps {
  ctrl: SpotlightTourController
}

/** Lays the tour that runs over the screens, which nothing can reach meanwhile. */
export const SpotlightTourHost = observer(({ ctrl, children }: PropsWithChildren<SpotlightTourHostProps>) => (
  <>
    <View style={styles.behind} {...covered(ctrl.isActive)}>
      {children}
    </View>
    {ctrl.isActive && ctrl.currentStep && (
      <Fading>
        <Step key={ctrl.currentStepKey} ctrl={ctrl} step={ctrl.currentStep} />
      </Fading>
    )}
  </>
))

const Step = ({ ctrl, step }: SpotlightTourHostProps & { step: TourStep }) => {
  const layer = useRef<HostInstance>(null)
  const spot = useSpot(ctrl, layer)
  const insets = useSafeAreaInsets()
  const isPatient = useFor(PATIENCE)
  const isOver = !useFor(STEP)
  useEffect(() => {
    if (isOver) ctrl.onNext()
  }, [isOver, ctrl])
  useEffect(
    () =>
      onBackPress(() => {
        ctrl.onClose()
        return true
      }),
    [ctrl],
  )
  const closesAtStart = spot && spot.top < insets.top + CLOSE.height && endOf(spot) < CLOSE.width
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
        style={[styles.close, { top: insets.top }, closesAtStart ? styles.atStart : styles.atEnd]}
      >
        <Icon name="close" size={Theme.fontSize16} color={Theme.bgColor} />
      </Touchable>
    </View>
  )
}

/** True for so many milliseconds. */
const useFor = (time: number): boolean => {
  const [isRunning, setRunning] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setRunning(false), time)
    return () => clearTimeout(timer)
  }, [time])
  return isRunning
}

const endOf = ({ start, width, layer }: Spot) => layer.width - start - width

/** One border so thick that it reaches everywhere. What it leaves free has round ends. */
const holeAt = ({ start, top, width, height, layer }: Spot, isSquare?: boolean): ViewStyle => {
  const border = layer.width + layer.height
  return {
    position: 'absolute',
    start: start - border,
    top: top - border,
    width: width + 2 * border,
    height: height + 2 * border,
    borderWidth: border,
    borderColor: DIM,
    borderRadius: isSquare ? 0 : border + Math.min(width / 2, height / 2, ROUNDEST),
    // Without it an iPhone paints the border into a picture of its size.
    overflow: 'hidden',
  }
}

/** The tip stands where there is more room, and its line ends at the middle of the control or somewhere at an area. */
const besides = (spot: Spot, isArea?: boolean) => {
  const { start, top, width, height, layer } = spot
  const middle = isArea ? layer.width - aligned(60) : start + width / 2
  const isAbove = top > layer.height - top - height
  const isAtStart = middle <= layer.width / 2 + 1
  return {
    align: isAtStart ? 'Start' : 'End',
    position: isAbove ? 'above' : 'under',
    style: {
      position: 'absolute',
      start: isAtStart ? middle : Theme.screenWidthPadding,
      end: isAtStart ? Theme.screenWidthPadding : layer.width - middle,
      ...(isAbove ? { bottom: layer.height - top } : { top: top + height }),
    },
  } as const
}

const { aligned } = Theme
const DIM = withOpacity(Theme.bgBlackColor, 0.8)
/** Leaves the counter of a tab in sight, too. */
const ROUNDEST = aligned(24)
const CLOSE = { width: Theme.fontSize16 + 2 * Theme.screenWidthPadding, height: aligned(64) }

const styles = StyleSheet.create({
  behind: { flex: 1 },
  layer: { ...StyleSheet.absoluteFill, overflow: 'hidden', justifyContent: 'center' },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: DIM },
  alone: { marginHorizontal: aligned(45) },
  zone: { position: 'absolute', top: 0, bottom: 0, width: '30%' },
  close: { position: 'absolute', ...CLOSE, alignItems: 'center', justifyContent: 'center' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
})
