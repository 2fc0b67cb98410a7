import { compareShallow, reaction, untracked } from 'mobx'
import { useCallback, useEffect, useState } from 'react'
import { appProvider } from '../../core/appProvider'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import { type ChatRow, chatRowsOf } from '../../models/chats/chatRows'

const afterFrame = (run: () => void) => requestAnimationFrame(() => setTimeout(run))

/**
 * The rows of a chat. What arrives is drawn after the next frame, all of it together, so that a letter typed at the
 * same moment is on the screen before.
 */
export const useChatRows = (chat: ChatChannel, firstUnreadId?: string): readonly ChatRow[] => {
  const read = useCallback(() => {
    const { profile, chatOutbox } = appProvider.application.model
    const { messages, hasOlder } = chat
    return chatRowsOf(messages, chatOutbox.lettersTo(chat.id), {
      userId: profile.id,
      firstUnreadId,
      hasOlder,
    })
  }, [chat, firstUnreadId])
  const [rows, setRows] = useState(() => untracked(read))
  useEffect(() => {
    const show = (latest: ChatRow[]) => setRows(before => (compareShallow(before, latest) ? before : latest))
    // It has to read them once more to know what to watch, and something may have arrived since.
    return reaction(read, show, { scheduler: afterFrame, fireImmediately: true })
  }, [read])
  return rows
}
