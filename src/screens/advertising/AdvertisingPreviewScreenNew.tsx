/*
 * Shows what an advertisement form will look like once published and lets the user submit it. The
 * form and both labels arrive through the route, so the screen keeps no state: picture, progress
 * and action all belong to the form. Pressing the button runs the form's onCreate, and the form's
 * sending flag drives the button's loading look while the observer follows it.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useOwnNotice } from '../../components/navigation/useOwnNotice'
import { PreviewView } from '../../components/stories/PreviewView'
import { appProvider } from '../../core/appProvider'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  /**
   * The form travels as the live object, not as a copy of its fields, so whoever opened this
   * screen and the preview work on the same form.
   */
  route: { params: { form: AdsCreateOrEditForm; titles: { headerLabel: string; buttonLabel: string } } }
}

/** An advertisement as others will see it, and the button that pays for it. */
export const AdvertisingPreviewScreenNew = observer(({ route }: Props) => {
  const { form, titles } = route.params
  const { navigateBack } = appProvider.application
  useOwnNotice(strings('advertising.preview.description'))
  return (
    <Screen>
      <ScreenHeader
        centered
        title={titles.headerLabel}
        left={{ icon: 'back', onPress: () => navigateBack() }}
      />
      <View style={styles.frame}>
        <PreviewView adsCtrl={form.previewCtrl} />
      </View>
      <FloatButton withShadow text={titles.buttonLabel} loading={form.sending} onPress={form.onCreate} />
    </Screen>
  )
})

const styles = StyleSheet.create({
  frame: {
    flex: 1,
    marginTop: Theme.space12,
    marginHorizontal: Theme.screenWidthPadding,
    // The button has the rest.
    marginBottom: Theme.aligned(126),
  },
})
