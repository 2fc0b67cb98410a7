/*
 * Edits a new or existing post through the form from the route. The header, text, suggestions and
 * picker all work on that one form, and the screen adds what depends on its own lifetime: it
 * cleans the form up on leaving and closes itself once the form reports that it is handed over.
 * Saving therefore does not close anything directly.
 */
import { useRoute } from '@react-navigation/native'
import { when } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { addPostMedia } from '../../components/feed/editor/addPostMedia'
import { MentionSuggestionsList } from '../../components/feed/editor/MentionSuggestionsList'
import { PostEditFormHeader } from '../../components/feed/editor/PostEditFormHeader'
import { PostEditFormView } from '../../components/feed/editor/PostEditFormView'
import { appProvider } from '../../core/appProvider'
import { useWayOut } from '../../elements/forms/useWayOut'
import { Icon } from '../../elements/Icon'
import { ImagePickerBlock } from '../../elements/ImagePickerBlock'
import { Screen } from '../../elements/Screen'
import { Touchable } from '../../elements/Touchable'
import type { PostCreateOrEditForm } from '../../models/feed/PostCreateOrEditForm'
import { dismissKeyboard } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Writes a new post, or changes one. */
export const CreateOrEditPostScreen = observer(() => {
  // The key names this very entry in the navigation, so closeScreen can target it even when
  // another screen lies on top.
  const { key, params } = useRoute()
  const { form } = params as { form: PostCreateOrEditForm }
  const { isNew, mentionCtrl, onSuggestionPress, post, sending } = form
  const leave = useWayOut(form, { question: isNew ? 'post.reset' : 'common.edit.reset' })
  // destroy is returned, not called: React runs it as the cleanup when the screen unmounts or gets
  // another form. The effect below likewise returns the disposer of `when`, so a screen that is
  // left early stops waiting. `when` fires at most once, and at once if the form is already handed
  // over.
  useEffect(() => form.destroy, [form])
  // The same text is written in one place.
  useEffect(
    () =>
      when(
        () => form.isHandedOver,
        () => appProvider.application.closeScreen(key),
      ),
    [form, key],
  )
  // The promise is not awaited here; progress reaches the screen through the form's observable
  // fields.
  const save = () => {
    dismissKeyboard()
    void form.onSave()
  }
  // The picker closes when no place for media remains or while the post is being sent.
  return (
    <Screen safearea>
      <KeyboardAvoidingView behavior="padding" style={styles.page}>
        <PostEditFormHeader form={form} onClose={leave} onSave={save} />
        <View style={styles.body}>
          <PostEditFormView form={form} />
          {mentionCtrl.mentionSuggestionsVisible && <MentionSuggestionsList onPress={onSuggestionPress} />}
          <HideKeyboardButton />
        </View>
        <ImagePickerBlock
          disabled={post.media.remainCount < 1 || sending}
          onChooseMedia={() => addPostMedia(form)}
          style={styles.picker}
        />
      </KeyboardAvoidingView>
    </Screen>
  )
})

/**
 * A separate observer, so the keyboard's coming and going redraws this button and not the editor.
 * It renders nothing while the keyboard is hidden or appCtrl is missing. onPressIn reacts when the
 * finger goes down, without waiting for its release.
 */
const HideKeyboardButton = observer(
  () =>
    appProvider.application.model.appCtrl?.keyboardVisible && (
      <Touchable aria-label={strings('common.done')} onPressIn={dismissKeyboard} style={styles.hideKeyboard}>
        <Icon name="keyboard_hide" size={aligned(17)} color={Theme.textSecondaryGray} />
      </Touchable>
    ),
)

const { aligned } = Theme

/**
 * The keyboard button is placed against the body, which ends above the picker, so it does not
 * cover the picker.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  body: { flex: 1, overflow: 'hidden' },
  picker: { paddingHorizontal: aligned(16) },
  hideKeyboard: {
    position: 'absolute',
    end: Theme.space12,
    bottom: Theme.space8,
    width: aligned(32),
    height: aligned(32),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(16),
    backgroundColor: Theme.lightGrayColor,
  },
})
