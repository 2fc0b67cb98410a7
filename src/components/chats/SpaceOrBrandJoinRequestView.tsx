/*
 * Lets the user write and send the first message of a request. The form holds the text, the
 * wording and the sending flag, and sending itself is left to the caller's onSend. The send button
 * appears once the form has changes; while it sends, the button is disabled and a veil lies over
 * the screen.
 */
import { observer } from 'mobx-react-lite'
import { Image, KeyboardAvoidingView, Pressable, StyleSheet, View } from 'react-native'
import { AppText, textScale } from '../../elements/AppText'
import { BusyVeil } from '../../elements/BusyVeil'
import { FormInputBlock } from '../../elements/forms/FormInputBlock'
import { Touchable } from '../../elements/Touchable'
import type { RequestForm } from '../../models/chats/RequestForm'
import { dismissKeyboard, keepsFocus } from '../../platform/keyboard'
import { isRTL, strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme, withOpacity } from '../../utils/theme'
import { ChatFoot } from './ChatFoot'

interface Props {
  form: RequestForm
  onSend: () => unknown
}

/** The first message of a request. */
export const SpaceOrBrandJoinRequestView = observer(({ form, onSend }: Props) => {
  const { config, messageField, hasChanges, sending } = form
  // The empty Pressable takes the free space above the text, which pushes the input to the bottom
  // and lets a press there put the keyboard away. The send button sits inside keepsFocus, apart
  // from that area.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <Pressable role="none" focusable={false} onPress={dismissKeyboard} style={styles.fill} />
      <AppText size={13} lineHeight={18} color={withOpacity(Theme.mainDark, 0.6)} style={styles.info}>
        {config.info}
      </AppText>
      <ChatFoot>
        <View style={styles.row}>
          <FormInputBlock
            autofocus
            disableAnimation
            type="textarea"
            autoCapitalize="sentences"
            field={messageField}
            placeholder={config.placeholder}
            minHeight={aligned(16)}
            wrapperStyle={styles.fill}
            inputStyle={styles.input}
          />
          {hasChanges && (
            <View {...keepsFocus}>
              <Touchable
                aria-label={strings('message.send')}
                disabled={sending}
                onPress={onSend}
                style={styles.button}
              >
                <Image source={ImageAssets.send_message_btn} style={styles.send} />
              </Touchable>
            </View>
          )}
        </View>
      </ChatFoot>
      {sending && <BusyVeil />}
    </KeyboardAvoidingView>
  )
})

/**
 * The component above uses this too, which works because it runs after the whole module has been
 * evaluated.
 */
const { aligned } = Theme
const MOST_LINES = 5

/**
 * The input grows up to MOST_LINES lines and then stops. At a text scale of 2 the part for the
 * lines doubles, while the two paddings of space14 stay as they are. The height is worked out
 * once, when the module loads. The send picture is mirrored for right-to-left languages.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  info: { alignSelf: 'center', width: aligned(300), marginBottom: Theme.space16, textAlign: 'center' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: aligned(50),
    margin: Theme.space16,
    borderRadius: aligned(15),
    backgroundColor: Theme.bg2GrayColor,
  },
  input: {
    borderWidth: 0,
    backgroundColor: 'transparent',
    maxHeight: MOST_LINES * Theme.fontSize18 * textScale() + 2 * Theme.space14,
  },
  button: { width: aligned(48), height: aligned(48), alignItems: 'center', justifyContent: 'center' },
  send: { width: aligned(24), height: aligned(24), transform: [{ scaleX: isRTL ? -1 : 1 }] },
})
