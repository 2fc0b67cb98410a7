import { AccessibilityInfo, LayoutAnimation } from 'react-native'

/** Until the system has answered, nothing moves. */
let wantsLessMotion = true
const remember = (wanted: boolean) => {
  wantsLessMotion = wanted
}
AccessibilityInfo.isReduceMotionEnabled().then(remember)
AccessibilityInfo.addEventListener('reduceMotionChanged', remember)

/** Lets the next change of the layout glide. A browser does not know this and simply changes. */
export const animateNextLayout = (): void => {
  if (!wantsLessMotion) LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut)
}
