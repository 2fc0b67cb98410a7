import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AppText } from '../../elements/AppText'
import type { TourStep } from '../../models/tours/tutorialTours'
import { strings } from '../../translations'
import { Theme, withOpacity } from '../../utils/theme'

interface SpotlightTipProps {
  step: TourStep
  /** The side on which the line leads to the control: where reading starts, or where it ends. */
  align?: 'Start' | 'End'
  position?: 'above' | 'under'
  style?: StyleProp<ViewStyle>
}

export const titleOf = ({ title }: TourStep): string => (typeof title === 'string' ? strings(title) : title())

/** What a step says. One line runs around one of its texts, between them, and along the other to the control. */
export const SpotlightTip = ({ step, align = 'Start', position = 'under', style }: SpotlightTipProps) => {
  const far = align === 'Start' ? 'End' : 'Start'
  const outer = position === 'above' ? 'Top' : 'Bottom'
  const near = align === 'Start' ? styles.atStart : styles.atEnd
  const farCorners = rounded(`Top${far}`, `Bottom${far}`)
  const bend = rounded(`${outer}${align}`)
  const around = (
    <>
      <View style={[styles.line, near, drawn(outer)]} />
      <View
        style={[
          styles.line,
          align === 'Start' ? styles.atEnd : styles.atStart,
          drawn('Top', far, 'Bottom'),
          farCorners,
        ]}
      />
    </>
  )
  const along = <View style={[styles.line, near, !step.info && styles.whole, drawn(outer, align), bend]} />
  return (
    <View style={[styles.tip, farCorners, !step.info && bend, style]}>
      <View>
        {position === 'above' ? around : along}
        <AppText weight="700" color={Theme.bgColor} style={styles.text}>
          {titleOf(step)}
        </AppText>
      </View>
      {step.info && (
        <View style={styles.info}>
          {position === 'above' ? along : around}
          <AppText weight="300" color={Theme.bgColor} style={styles.text}>
            {strings(step.info)}
          </AppText>
        </View>
      )}
    </View>
  )
}

const { aligned } = Theme
/** In whole points: a browser draws no others, and the lines of both texts would miss each other. */
const THICKNESS = Math.round(aligned(2))
const ARC = aligned(20)

type Side = 'Start' | 'End'
type Edge = 'Top' | 'Bottom'

const drawn = (...edges: (Edge | Side)[]): ViewStyle =>
  Object.fromEntries(edges.map(edge => [`border${edge}Width`, THICKNESS]))
const rounded = (...corners: `${Edge}${Side}`[]): ViewStyle =>
  Object.fromEntries(corners.map(corner => [`border${corner}Radius`, ARC]))

const styles = StyleSheet.create({
  tip: {
    marginVertical: Theme.space14,
    // The texts of the screen below are no part of these.
    backgroundColor: withOpacity(Theme.bgBlackColor, 0.6),
  },
  // The lines of both texts meet.
  info: { marginTop: -THICKNESS },
  text: { padding: Theme.space18 },
  line: { position: 'absolute', top: 0, bottom: 0, width: '60%', borderColor: Theme.bgColor },
  whole: { width: '100%' },
  atStart: { start: 0 },
  atEnd: { end: 0 },
})
