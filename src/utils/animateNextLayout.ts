import { AccessibilityInfo, LayoutAnimation } from 'react-native'

let wantsLessMotion = false
const remember = (wanted: boolean) => {
  wantsLessMotion = wanted
}
AccessibilityInfo.isReduceMotionEnabled().then(remember)
AccessibilityInfo.addEventListener('reduceMotionChanged', remember)

/** Lets the next change of the layout glide. A browser does not know this and simply changes. */
export const animateNextLayout = (): void => {
  if (!wantsLessMotion) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
}
