/*
 * Lets the user pick pictures or files for a chat draft and uploads each one on its own. A picked
 * medium becomes a DraftAttachment that joins the draft before its upload starts, and from then on
 * it carries progress, failure and address itself.
 */
import type { ChatDraft } from '../../models/chats/ChatDrafts'
import { DraftAttachment } from '../../models/chats/DraftAttachment'
import type { ChatAddress } from '../../platform/chatService'
import { operations } from './operations'

/** Pictures and files that go along with a message. */
export const chatsAttachmentsOperations = operations({
  showAttachmentMenu(chat: ChatAddress, draft: ChatDraft): Promise<void> {
    const photos = { multiSelect: true, selectVideo: true, maxFiles: 10 }
    return this.showMediaMenu<DraftAttachment['media'][]>(
      {
        'common.gallery.add': () => this.selectMedia('Chat', photos),
        'common.files': () => this.selectFile('Chat'),
      },
      picked => {
        for (const media of picked) void this.attachToDraft(chat, draft, new DraftAttachment(media))
      },
    )
  },

  async attachToDraft(chat: ChatAddress, draft: ChatDraft, attachment: DraftAttachment): Promise<void> {
    draft.attach(attachment)
    await this.uploadAttachment(chat, attachment)
  },

  /** What finds no network goes on its way as soon as there is one. */
  async uploadAttachment(chat: ChatAddress, attachment: DraftAttachment): Promise<void> {
    const { url: uri, filename: name, mime: type } = attachment.media
    // A total of 0 counts as no progress instead of dividing by zero; 50 of 200 gives 0.25.
    const onProgress = (sent: number, total: number) => attachment.setProgress(total ? sent / total : 0)
    const { signal } = attachment.stay
    const file = { uri, name, type }
    attachment.setFailed(false)
    const upload = this.model.getStreamClient.ask('upload', { chat, file }, { onProgress, signal })
    try {
      const answer = await this.missedReads.orAgain(upload, () => {
        // The attachment may have been aborted or uploaded by the time this runs, so only one that
        // still counts as failed starts over.
        if (attachment.failed && !signal.aborted) void this.uploadAttachment(chat, attachment)
      })
      attachment.setAddress(answer.file ?? '')
      // An answer without a file is a failure too, with an empty address.
      attachment.setFailed(!answer.file)
    } catch (error) {
      // An abort is no failure: nothing is logged or marked.
      if (signal.aborted) return
      this.logger.info('A file for a chat could not be sent', error)
      attachment.setFailed(true)
    }
  },
})
