/*
 * Lets the user write a letter to support, with text and pictures, and send it. The draft lives in
 * the form that arrives with the route; the screen keeps no state of its own and redraws as an
 * observer when the form's validity, images or sending flag change. Pictures take a detour through
 * chooseMedia, which may show a menu before the form's own handler runs. Both the back button and
 * the send button end in functions that work on this same form.
 */
import { observer } from 'mobx-react-lite'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SupportAttachments } from '../../components/complaints/SupportAttachments'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { ExplainsWhenIdle } from '../../elements/buttons/ExplainsWhenIdle'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ImagePickerBlock } from '../../elements/ImagePickerBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import type { SupportForm } from '../../models/complaints/SupportForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/**
 * Feeds both the counter and the input's maxLength, so the limit that is shown and the point where
 * typing stops cannot drift apart.
 */
const MAX_REPORT_TEXT_LENGTH = 3000

/** Who lets the application see only some photos can add to them first. */
const chooseMedia = async ({ onAddImage }: SupportForm): Promise<void> => {
  // Both functions are taken off the application object and called without it, so they must not
  // depend on `this`.
  const { selectedLimitedPhotos, showMediaMenu } = appProvider.application
  // A falsy answer goes straight to onAddImage, with no menu in between. Otherwise the menu opens,
  // and the same handler runs from its entry.
  if (!(await selectedLimitedPhotos())) return onAddImage()
  await showMediaMenu({ 'common.gallery.add': onAddImage })
}

interface Props {
  route: { params: { form: SupportForm } }
}

/** A letter to the support service. */
export const SupportScreen = observer(({ route }: Props) => {
  // The route carries the form object itself, not an id, so whoever opens this screen has to
  // create the form first.
  const { form } = route.params
  const leave = useWayOut(form, { question: 'common.edit.reset' })
  // The foot uses this inset as its bottom padding. An inset of 34 gives 34, while 0 is falsy and
  // falls back to space16, so the button never touches the edge.
  const { bottom } = useSafeAreaInsets()
  const onFootLayout = useSnackAboveFoot()
  // While the form is invalid the button is disabled, and its wrapper receives markAsDirty of the
  // message field as the explanation. Once the form is valid the wrapper gets undefined. The
  // picker is blocked both at the image limit and during sending, the text field during sending
  // alone.
  return (
    <Screen>
      <ScreenHeader centered title={form.title} left={{ icon: 'back', onPress: leave }} />
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <ScrollListWithShadow
          listType="ScrollView"
          scrollViewProps={{ showsVerticalScrollIndicator: false, contentContainerStyle: styles.content }}
        >
          <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900}>
            {strings('support.header.text')}
          </AppText>
          <FormFieldBlock
            label={strings('support.message')}
            placeholder={strings('support.message.add')}
            field={form.messageField}
            disabled={form.sending}
            counter={{ limit: MAX_REPORT_TEXT_LENGTH }}
            maxLength={MAX_REPORT_TEXT_LENGTH}
            textarea={{ multiline: true }}
            minHeight={aligned(200)}
          />
          <ImagePickerBlock
            disabled={form.imageLimitExceeded || form.sending}
            onChooseMedia={() => chooseMedia(form)}
            customModalItems={[strings('gallery.media.error'), strings('gallery.modal.max')]}
            style={styles.picker}
          />
          {form.images.length > 0 && <SupportAttachments form={form} />}
        </ScrollListWithShadow>
        <View onLayout={onFootLayout} style={[styles.foot, { paddingBottom: bottom || Theme.space16 }]}>
          <ExplainsWhenIdle explain={form.isValid ? undefined : form.messageField.markAsDirty}>
            <Button
              withShadow
              text={strings('common.continue')}
              disabled={!form.isValid}
              loading={form.sending}
              onPress={form.onCreate}
            />
          </ExplainsWhenIdle>
        </View>
      </KeyboardAvoidingView>
    </Screen>
  )
})

/**
 * The component above uses this constant and the styles before they are declared. That works
 * because its body runs after the whole module has been evaluated; a call at module level above
 * this line would throw.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: {
    gap: Theme.space16,
    paddingTop: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: Theme.space24,
  },
  picker: { marginBottom: 0, paddingStart: 0, borderTopWidth: 0 },
  foot: { paddingTop: Theme.space12, paddingHorizontal: Theme.screenWidthPadding },
})
