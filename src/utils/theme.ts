/*
 * Holds the colours, fonts and sizes of the design, scaled to the window of this device. The scale
 * is the window's width over 375, and boxes and gaps are then rounded to whole pixels of the
 * display. All of it is worked out once, when the module loads, so a window that changes its width
 * later leaves these values as they are.
 */
import { screenMetrics } from '../platform/screenMetrics'

/**
 * The metrics have to be ready when this module is first imported, for the constants below are
 * computed from them at once.
 */
const { windowWidth, windowHeight, screenHeight, fontScale, pixelRatio } = screenMetrics

/** The size of one design unit: the design is 375 units wide. */
const pt = windowWidth / 375

/** The nearest size that the display draws sharply. */
const onPixelGrid = (size: number): number => Math.round(size * pixelRatio) / pixelRatio

/** A design size on this device, on its pixel grid. */
const aligned = (size: number): number => onPixelGrid(pt * size)

/**
 * Sizes made with "aligned" fall on whole pixels, while font sizes and the hit slop are only
 * multiplied by "pt". On a window 414 wide with 3 pixels to a point, space14 is 15.456 points, or
 * 46.368 pixels, and becomes 46 pixels, while fontSize14 stays at 15.456.
 */
export const Theme = {
  pt,
  aligned,
  windowWidth,
  windowHeight,
  screenHeight,
  fontScale,

  screenWidthPadding: aligned(15),
  buttonMediumHeight: aligned(38),
  cardBorderRadius: aligned(10),
  inputBorderRadius: aligned(15),

  space8: aligned(8),
  space10: aligned(10),
  space12: aligned(12),
  space14: aligned(14),
  space16: aligned(16),
  space18: aligned(18),
  space20: aligned(20),
  space22: aligned(22),
  space24: aligned(24),
  space30: aligned(30),

  fontSize12: pt * 12,
  fontSize14: pt * 14,
  fontSize16: pt * 16,
  fontSize18: pt * 18,
  fontSize20: pt * 20,
  fontSize22: pt * 22,
  fontSize24: pt * 24,

  smallElementsHitSlop: { top: pt * 15, left: pt * 15, bottom: pt * 15, right: pt * 15 },

  fontFamilyButton: 'Ubuntu-Regular',
  fontFamilyBold: 'Ubuntu-Bold',
  fontFamilyMedium: 'Ubuntu-Medium',
  fontFamilyRegular: 'SF Pro Text',
  fontFamilyInter: 'Inter',

  bgColor: 'rgb(255,255,255)',
  bgColorOpacity: 'rgba(255, 255, 255, 0.8)',
  bgColorDarkGray: 'rgb(68, 66, 69)',
  bgColorLightGray: 'rgb(234,234,234)',
  bg2GrayColor: 'rgb(241, 242, 246)',
  bgBlackColor: 'rgb(0, 0, 0)',
  mainDark: 'rgb(22,19,24)',
  tintColor: 'rgb(113,52,243)',
  tintColorOld: 'rgb(254,90,87)',
  tintH900Color: 'rgb(235, 106, 97)',
  lightPinkH400: 'rgb(255, 232, 231)',
  borderGreyColor: 'rgb(224, 224, 228)',
  darkGreyColor: 'rgb(98, 95, 100)',
  lightGreyColor: 'rgb(214, 214, 218)',
  grayIconColor: 'rgb(153,150,155)',
  darkGrayIconColor: 'rgb(118, 115, 120)',
  blueGrayIconColor: 'rgb(147,162,193)',
  lightGrayColor: 'rgb(248, 248, 252)',
  blueColor: 'rgb(79, 52, 243)',
  blueH300Color: 'rgb(240, 242, 254)',
  blueH400Color: 'rgb(227, 231, 253)',
  noCoverIconColor: 'rgb(196, 190, 222)',
  blueH500Color: 'rgb(186, 196, 226)',
  blueH600Color: 'rgb(153, 162, 173)',
  blueH800Color: 'rgb(64, 77, 105)',
  greenColor: 'rgb(0, 208, 133)',
  errorTextColor: 'rgb(255, 88, 16)',
  textDarkBlueH900: 'rgb(69, 66, 70)',
  textSecondaryGray: 'rgb(190, 190, 190)',
  mapPinCommunity: 'rgb(138, 177, 236)',
  unEditableColor: 'rgb(246, 246, 248)',
  lightBlueBgColor: 'rgb(237, 234, 255)',
  lightVioletColor: 'rgb(224, 217, 253)',
  disabledGrayColor: 'rgb(210, 210, 214)',
  mapClusterColor: '#FFA077',
  linkColor: 'rgb(41, 129, 231)',
  darkRed: 'rgb(252, 62, 48)',
  lightPurple: 'rgb(156, 118, 239)',
  bottomGradientStartColor: 'rgba(68, 68, 68, 0.12)',
  bottomGradientEndColor: 'rgba(68, 68, 68, 0.0)',
  backgroundColor: 'rgb(250, 250, 252)',
  appleGuidelineTextColor: 'rgb(0, 122, 255)',
  backdropColor: 'rgba(78, 78, 78, 0.4)',
  iosKeyboardBackgroundColor: 'rgb(209, 213, 219)',
} as const

/** Gives a colour of the form rgb(…) an alpha; any other colour comes back as it is. */
export const withOpacity = (color: string, alpha: number): string => {
  // Takes what stands between the brackets, so "rgb(22,19,24)" with an alpha of 0.4 becomes
  // "rgba(22,19,24,0.4)". A colour such as "#FFA077" has no brackets and gives undefined.
  const components = /\((.*)\)/.exec(color)?.[1]
  return components ? `rgba(${components},${alpha})` : color
}
