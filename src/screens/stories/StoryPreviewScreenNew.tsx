/*
 * Previews the highlight of a form that arrives through the route, and publishes it with the
 * form's `onCreate`. The form holds the state: while it is sending, the button shows as loading
 * and a progress line lies over the preview. Closing goes through `useWayOut`, whose `leave` ends
 * the form, mutes the video sound and navigates back.
 */
import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useOwnNotice } from '../../components/navigation/useOwnNotice'
import { PreviewView } from '../../components/stories/PreviewView'
import { appProvider } from '../../core/appProvider'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ProgressLine } from '../../elements/ProgressLine'
import { TitledScreen } from '../../elements/TitledScreen'
import type { CreateHighlightForm } from '../../models/stories/CreateHighlightForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** A story as others will see it, before it is published. */
export const StoryPreviewScreenNew = observer(() => {
  // The cast checks nothing at run time: whoever opens this screen must pass a `form`.
  const { form } = useRoute().params as { form: CreateHighlightForm }
  // Reading these during render makes the observer redraw as the sending goes on.
  const { highlight, previewCtrl, sending, progress, onCreate } = form
  const { model, finishForm, navigateBack } = appProvider.application
  const close = useWayOut(form, {
    leave() {
      // Asks the form at the moment of leaving, since the `sending` above is only the value of one
      // render. A form that is still sending is not finished here, though the screen is left all
      // the same.
      if (!form.sending) finishForm(form)
      model.videoSoundCtrl.setSoundMuted(true)
      navigateBack()
    },
  })
  useOwnNotice(strings('news.stories.preview.description'))
  return (
    <TitledScreen title={strings('news.stories.preview')} onBack={close}>
      <View style={styles.preview}>
        <PreviewView highlight={highlight} storyCtrl={previewCtrl} />
        {sending && (
          <View style={styles.progress}>
            <ProgressLine share={progress} />
          </View>
        )}
      </View>
      <FloatButton withShadow text={strings('news.stories.create')} loading={sending} onPress={onCreate} />
    </TitledScreen>
  )
})

const styles = StyleSheet.create({
  preview: {
    flex: 1,
    marginTop: Theme.space12,
    marginHorizontal: Theme.screenWidthPadding,
    // Clear of the button.
    marginBottom: aligned(120),
  },
  progress: {
    position: 'absolute',
    start: aligned(15),
    end: aligned(15),
    bottom: aligned(12),
    flexDirection: 'row',
  },
})
