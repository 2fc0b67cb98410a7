import { useRoute } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useOwnNotice } from '../../components/navigation/useOwnNotice'
import { PreviewView } from '../../components/stories/PreviewView'
import { appProvider } from '../../core/appProvider'
import { FloatButton } from '../../elements/buttons/FloatButton'
import { ProgressLine } from '../../elements/ProgressLine'
import { useSwipeBack } from '../../elements/Screen'
import { TitledScreen } from '../../elements/TitledScreen'
import type { CreateHighlightForm } from '../../models/stories/CreateHighlightForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** A story as others will see it, before it is published. */
export const StoryPreviewScreenNew = observer(() => {
  const { form } = useRoute().params as { form: CreateHighlightForm }
  const { highlight, previewCtrl, loading, progress, onCreate } = form
  const { model, navigateBack } = appProvider.application
  // What is on its way to the server is waited for.
  useSwipeBack(!loading)
  const close = () => {
    if (form.loading) return
    model.videoSoundCtrl.setSoundMuted(true)
    navigateBack()
  }
  useOwnNotice(strings('news.stories.preview.description'))
  return (
    <TitledScreen title={strings('news.stories.preview')} onBack={close}>
      <View style={styles.preview}>
        <PreviewView highlight={highlight} storyCtrl={previewCtrl} />
        {loading && (
          <View style={styles.progress}>
            <ProgressLine share={progress} />
          </View>
        )}
      </View>
      <FloatButton withShadow text={strings('news.stories.create')} loading={loading} onPress={onCreate} />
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
