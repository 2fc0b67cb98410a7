/*
 * Fills a dark screen with the preview of the controller found in the route's parameters, and
 * hands the hardware back button to that controller's dismiss instead of navigating by itself.
 */
import { useRoute } from '@react-navigation/native'
import { PreviewView } from '../../components/stories/PreviewView'
import { Screen } from '../../elements/Screen'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import { Theme } from '../../utils/theme'

/** Plays advertisements on the whole screen. */
export const ViewAdsNew = () => {
  const { ctrl } = useRoute().params as { ctrl: AdsPreviewController }
  return (
    <Screen onHardwareBackPressed={ctrl.dismiss} style={{ backgroundColor: Theme.mainDark }}>
      <PreviewView adsCtrl={ctrl} />
    </Screen>
  )
}
