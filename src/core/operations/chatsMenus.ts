/*
 * Opens the menus for a message and for a letter in the outbox, and the view of a message's
 * pictures. What a message's menu offers is settled when it opens, from the text, the writer and
 * whether the chat is frozen.
 */
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { Letter } from '../../models/chats/ChatOutbox'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { ChatMessage } from '../../platform/chatService'
import { copyText } from '../../platform/clipboard'
import { strings } from '../../translations'
import { operations } from './operations'

/** What can be done with a message. */
export const chatsMenusOperations = operations({
  showMessageActions(chat: ChatChannel, message: ChatMessage): void {
    const { modal, model } = this
    const { text } = message
    const items: ModalMenuItem[] = []
    const offer = (title: string, run: () => unknown, more: Partial<ModalMenuItem> = {}) => {
      const onPress = () => {
        // The menu has to go first: hidden afterwards, it could take along a modal that the action
        // itself has opened.
        modal.hide()
        run()
      }
      items.push({ title: strings(title), onPress, ...more })
    }
    if (text) offer('common.copy', () => this.copyChatMessage(text))
    // Only the user's own messages can be changed, and none in a frozen chat. One that has
    // pictures but no text can be deleted, though neither copied nor edited.
    if (message.user?.id === model.profile.id && !chat.isFrozen) {
      if (text) offer('common.edit', () => model.chatDrafts.open(chat.id).edit(message))
      const remove = () =>
        model.deletions.run(`message ${message.id}`, () => this.deleteChatMessage(chat, message))
      offer('common.delete', remove, { warning: true })
    }
    modal.show(this.modalRenderers.messageActions(modal, chat, message, items))
  },

  async copyChatMessage(text: string): Promise<void> {
    await copyText(text)
    this.showSnackMessage(strings('chat.message.copied'))
  },

  /** The user sends a message once more, or gives it up. */
  showLetterActions(letter: Letter): void {
    const choose = (run: () => void) => () => {
      this.modal.hide()
      run()
    }
    this.showMenuModal([
      { title: strings('message.send.again'), onPress: choose(() => this.sendChatMessageAgain(letter)) },
      {
        title: strings('common.delete'),
        onPress: choose(() => this.giveChatMessageUp(letter)),
        warning: true,
      },
    ])
  },

  /** `index` counts the message's own pictures. They stay below the menu of one of them. */
  showChatPictures(message: ChatMessage, index: number): void {
    const { attachments = [] } = message
    // An image with `og_scrape_url` comes from the preview of a link, so it is not counted among
    // the message's own pictures.
    const pictures = attachments.filter(({ type, og_scrape_url }) => type === 'image' && !og_scrape_url)
    const shown = pictures.flatMap(({ image_url, thumb_url }) => image_url || thumb_url || [])
    const tapped = pictures[index]
    // Pictures without any URL drop out of `shown`, which moves the later ones forward, so the
    // tapped one is looked up by its URL. With three pictures, the second of them without a URL,
    // index 2 becomes 1. What is not found opens the first picture.
    const first = Math.max(0, shown.indexOf(tapped?.image_url || tapped?.thumb_url || ''))
    this.modal.show(this.modalRenderers.chatPictures(this.modal, message, shown, first), {
      multipleMode: true,
    })
  },
})
