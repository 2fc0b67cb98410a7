/*
 * Shows a message at the top and its answers in a list of their own, with a composer that writes
 * into that list. The answers are a separate channel that lies within the chat and is filled in
 * two ways: by loading, whenever the chat becomes watched, and by taking over what the chat hears.
 * Both run as reactions for as long as the thread is mounted.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { KeyboardAvoidingView, ScrollView, StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { ChatChannel } from '../../models/chats/ChatChannel'
import type { ChatMessage } from '../../platform/chatService'
import { Theme } from '../../utils/theme'
import { ChatFoot } from './ChatFoot'
import { Composer } from './Composer'
import { MessageList } from './MessageList'
import { MessageView } from './MessageView'

interface Props {
  channel: ChatChannel
  message: ChatMessage
}

/** A message that stays in sight, and below it the answers to it. */
export const ChatThread = observer(({ channel, message }: Props) => {
  const { loadChatAnswers, model } = appProvider.application
  const { id } = message
  // The initializer runs once per mount, so redrawing keeps the same answers and whatever was
  // loaded into them.
  const [answers] = useState(() => new ChatChannel({ id, type: channel.type, within: channel }))
  useEffect(() => {
    const stops = [
      // Once nothing has been told for a while, they are read again together with the chat.
      reaction(
        () => channel.isWatched,
        isWatched => isWatched && unattended(loadChatAnswers(answers)),
        { fireImmediately: true },
      ),
      reaction(
        () => channel.answersTo(id),
        heard => heard.forEach(answers.take),
        { fireImmediately: true },
      ),
    ]
    // Without this the reactions would outlive the screen and go on loading and filling answers
    // that nobody sees.
    return () => {
      for (const stop of stops) stop()
    }
  }, [answers, channel, id, loadChatAnswers])
  // The message is looked up in the chat on each render so that a change to it shows here too; the
  // one passed in serves while the chat does not hold it. A frozen chat keeps the foot but has no
  // composer in it.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <ScrollView style={styles.question} contentContainerStyle={styles.message}>
        <MessageView
          chat={channel}
          message={channel.messages.find(known => known.id === id) ?? message}
          isOwn={message.user?.id === model.profile.id}
          place="single"
          showsNames
          avatars="links"
          isActive
        />
      </ScrollView>
      <MessageList chat={answers} showsNames avatars="links" isActive />
      <ChatFoot>{!channel.isFrozen && <Composer chat={answers} />}</ChatFoot>
    </KeyboardAvoidingView>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  question: {
    flexGrow: 0,
    maxHeight: '40%',
    borderBottomWidth: 1,
    borderBottomColor: Theme.bg2GrayColor,
  },
  message: { paddingVertical: Theme.space8 },
})
