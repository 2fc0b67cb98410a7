/*
 * Shows a row of reactions above a menu of actions for one message. The menu items come from
 * outside, while the reactions are built here from the shared table, whose keys are sent and whose
 * emojis are shown. Choosing a reaction closes the modal and passes the chat, the message and the
 * type to the application.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { BottomSheetMenuIOS } from '../../elements/modals/BottomSheetMenuIOS'
import { Touchable } from '../../elements/Touchable'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { ChatMessage } from '../../platform/chatService'
import { Theme } from '../../utils/theme'
import { reactions } from './reactions'

interface Props {
  chat: ChatChannel
  message: ChatMessage
  items: ModalMenuItem[]
}

/** What can be said of a message with one press, and what can be done with it. */
export const MessageActions = ({ chat, message, items }: Props) => {
  const { modal, model, reactToChatMessage } = appProvider.application
  // Looks for a reaction of this type by the current user among the latest ones. A message without
  // that list counts as having none.
  const isOwn = (type: string) =>
    Boolean(message.latest_reactions?.some(one => one.type === type && one.user_id === model.profile.id))
  // A frozen chat loses the reactions but keeps the menu.
  return (
    <View>
      {!chat.isFrozen && (
        <View style={styles.reactions}>
          {Object.entries(reactions).map(([type, emoji]) => (
            <Touchable
              key={type}
              aria-label={emoji}
              role="checkbox"
              aria-checked={isOwn(type)}
              onPress={() => {
                // Hides the sheet first and does not wait for the reaction, so a slow connection
                // does not hold it open.
                modal.hide()
                void reactToChatMessage(chat, message, type)
              }}
              style={[styles.reaction, isOwn(type) && styles.chosen]}
            >
              <AppText size={24}>{emoji}</AppText>
            </Touchable>
          ))}
        </View>
      )}
      <BottomSheetMenuIOS menuItems={items} />
    </View>
  )
}

const { aligned } = Theme

/**
 * The radius of a reaction is half its side, which makes the mark behind a chosen one a circle.
 */
const styles = StyleSheet.create({
  reactions: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    marginBottom: Theme.space12,
    padding: aligned(6),
    borderRadius: aligned(14),
    backgroundColor: Theme.bgColor,
  },
  reaction: {
    width: aligned(48),
    height: aligned(48),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(24),
  },
  chosen: { backgroundColor: Theme.lightBlueBgColor },
})
