import { compareShallow, computed, reaction } from 'mobx'
import { useEffect, useMemo, useState } from 'react'
import { appProvider } from '../../core/appProvider'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import { type ChatRow, chatRowsOf } from '../../models/chats/chatRows'

const afterFrame = (run: () => void) => requestAnimationFrame(() => setTimeout(run))

/**
 * The rows of a chat. What arrives is drawn after the next frame, all of it together, so that a letter typed at the
 * same moment is on the screen before.
 */
export const useChatRows = (chat: ChatChannel, firstUnreadId?: string): readonly ChatRow[] => {
  const latest = useMemo(() => {
    const { profile, chatOutbox } = appProvider.application.model
    return computed(() => {
      const { messages, hasOlder } = chat
      const letters = chatOutbox.lettersTo(chat.id)
      return chatRowsOf(messages, letters, { userId: profile.id, firstUnreadId, hasOlder })
    })
  }, [chat, firstUnreadId])
  // An observer that draws these watches them, so the reaction finds them worked out.
  const [rows, setRows] = useState<readonly ChatRow[]>(() => latest.get())
  useEffect(() => {
    const show = (found: ChatRow[]) => setRows(before => (compareShallow(before, found) ? before : found))
    // Something may have arrived since.
    return reaction(() => latest.get(), show, { scheduler: afterFrame, fireImmediately: true })
  }, [latest])
  return rows
}
