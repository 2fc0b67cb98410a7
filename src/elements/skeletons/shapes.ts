import type { ViewStyle } from 'react-native'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Left, top, width, height and the corners' radius, in design units. */
export type Shape = [x: number, y: number, width: number | 'full', height: number, radius?: number]

export interface SkeletonLook {
  shapes: Shape[]
  /** What reaches past the height or the width is cut. */
  height: number
  width?: number
  /** How often the shapes stand one under the other. */
  times?: number
  /** Around the shapes. */
  frame?: ViewStyle
  color?: string
}

const circle = (x: number, y: number, radius: number): Shape => [
  x - radius,
  y - radius,
  2 * radius,
  2 * radius,
  radius,
]

/** A picture of the discover feed's strip with its title above and its author below. */
const stripPost = (x: number): Shape[] => [
  [x, 15, 156, 13],
  [x, 43, 156, 120, 8],
  [x, 178, 40, 40, 8],
  [x + 55, 180, 100, 13],
  [x + 55, 198, 60, 13],
]

/** One of the pictures that stand in three columns. */
const gridPost = (_: unknown, at: number): Shape => [
  17 + 116 * (at % 3),
  2 + 116 * Math.floor(at / 3),
  112,
  112,
]

/** What stands in for each kind of content while that loads. */
export const skeletons = {
  contactProfileTab: {
    height: Theme.windowHeight / 3 / Theme.pt,
    frame: { flex: 1, padding: aligned(15), backgroundColor: Theme.bgColor },
    shapes: [
      [0, 2, 52, 12],
      [0, 21, 178, 12],
      [0, 40, 'full', 160],
      [0, 212, 178, 12],
      [0, 231, 250, 12],
    ],
  },
  favoritesTab: {
    height: 80,
    times: 6,
    frame: { flex: 1, paddingHorizontal: aligned(15) },
    shapes: [circle(22, 48, 22), [55, 27, 188, 9], [55, 45, 88, 9], [55, 63, 52, 9]],
  },
  mySpaces: {
    height: Theme.windowHeight / Theme.pt,
    frame: {
      flex: 1,
      paddingVertical: Theme.space20,
      paddingHorizontal: Theme.screenWidthPadding,
      backgroundColor: Theme.lightBlueBgColor,
    },
    shapes: [
      [0, 0, 'full', 254, 16],
      [0, 284, 'full', 254, 16],
    ],
  },
  myAdvertising: {
    height: 550,
    frame: {
      flex: 1,
      paddingTop: Theme.space20,
      paddingHorizontal: Theme.screenWidthPadding,
      backgroundColor: Theme.lightBlueBgColor,
    },
    shapes: [
      [0, 0, 'full', 163, 16],
      [0, 183, 'full', 163, 16],
      [0, 366, 'full', 163, 16],
    ],
  },
  filterTab: { height: 48, width: 90, frame: { marginHorizontal: Theme.space8 }, shapes: [[0, 14, 90, 20]] },
  subscriptionsCount: { height: 25, width: 90, shapes: [[0, 0, 90, 25]] },
  highlights: {
    height: 78,
    width: 4 * 68,
    shapes: [0, 1, 2, 3].flatMap((at): Shape[] => [circle(68 * at + 30, 30, 30), [68 * at + 10, 68, 40, 8]]),
  },
  interestingStrip: {
    height: 225,
    frame: { backgroundColor: Theme.bg2GrayColor },
    color: Theme.borderGreyColor,
    shapes: [...stripPost(15), ...stripPost(203)],
  },
  interestingTitle: { height: 45, color: Theme.borderGreyColor, shapes: [[15, 20, 170, 13]] },
  interestingGrid: { height: 7 * 116, shapes: Array.from({ length: 20 }, gridPost) },
} satisfies Record<string, SkeletonLook>
