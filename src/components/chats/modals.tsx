/*
 * Builds the modals of a chat as functions to be called later. Each entry takes the modal
 * controller and what the modal shows, and returns a RenderModal, so no element is made until
 * whoever holds that function calls it. Two entries return a finished modal, while the message
 * actions are content placed inside a bottom sheet.
 */
import { StyleSheet } from 'react-native'
import { iconLabel } from '../../elements/iconLabel'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { CreateBrandConfig } from '../../models/chats/CreateBrandConfig'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { ChatMessage } from '../../platform/chatService'
import { Theme } from '../../utils/theme'
import { ChatPictures } from './ChatPictures'
import { CreateBrandInfoModal } from './CreateBrandInfoModal'
import { MessageActions } from './MessageActions'

export const chatModals = {
  chatPictures:
    (ctrl: ModalController, message: ChatMessage, pictures: string[], first: number): RenderModal =>
    () => <ChatPictures {...{ ctrl, message, pictures, first }} />,

  // The chat, message and items are held by the returned function, so a different list of items
  // needs a new call.
  messageActions:
    (ctrl: ModalController, chat: ChatChannel, message: ChatMessage, items: ModalMenuItem[]): RenderModal =>
    () => (
      <BottomSheetModal
        modalController={ctrl}
        label={iconLabel('ellipsis')}
        adjustToContentHeight
        closeOnOverlayTap
        style={styles.sheet}
        renderer={() => <MessageActions {...{ chat, message, items }} />}
      />
    ),

  createBrandInfoModal:
    (ctrl: ModalController, config: CreateBrandConfig): RenderModal =>
    () => <CreateBrandInfoModal ctrl={ctrl} config={config} />,
}

/**
 * The sheet itself is transparent and has square top corners, so any visible shape has to come
 * from MessageActions.
 */
const styles = StyleSheet.create({
  sheet: {
    marginHorizontal: Theme.space16,
    borderTopStartRadius: 0,
    borderTopEndRadius: 0,
    backgroundColor: 'transparent',
  },
})
