/** A chat of a thousand messages or, with `?alone`, their texts in the bare library, with an input below. */
import { FlashList } from '@shopify/flash-list'
import { registerRootComponent } from 'expo'
import { observable, runInAction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, TextInput, View } from 'react-native'
import { Composer } from '../../../src/components/chats/Composer'
import { MessageList } from '../../../src/components/chats/MessageList'
import { Application } from '../../../src/core/Application'
import { appProvider } from '../../../src/core/appProvider'
import { Surroundings } from '../../../src/elements/Surroundings'
import type { ChatMessage } from '../../../src/platform/chatService'
import { setI18nConfig } from '../../../src/translations'
import { nextFrame, offer } from '../steps'

setI18nConfig()
// Has to come before the next line, which reads the application back from the provider.
appProvider.setApplication(new Application())
const { model } = appProvider.application
// The same id as the first of the people below, and the one handed over with the chat.
model.profile.setFromApi({ id: '1' })

const people = [
  { id: '1', name: 'Emma Lind', image: '/avatar.jpg?1' },
  { id: '2', name: 'Daniel Moreau', image: '/avatar.jpg?2' },
]
const begin = Date.parse('2027-01-01T08:00:00Z')
/**
 * The text has one to four sentences and ends with the message's number, by which `isFull` finds
 * it. The writer changes after every three messages. Number 5 has two sentences, comes from the
 * second person and was sent at 08:05.
 */
const message = (at: number): ChatMessage => ({
  id: `${at}`,
  text: 'The long table by the river is free. '.repeat(1 + (at % 4)) + at,
  user: people[Math.floor(at / 3) % 2],
  created_at: new Date(begin + at * 60_000).toISOString(),
})
/**
 * Always the number of the next message, so the newest one is `count - 1`.
 */
let count = 1000
const messages = Array.from({ length: count }, (_, at) => message(at))
const channel = { id: 'c', type: 'space_admins' }
const chat = model.getStreamChats.addFromApi({ channel, messages }, '1')
if (!chat) throw new Error('There is no chat')

/** Less than any message is high. */
const EDGE = 30

const isAlone = location.search === '?alone'
/**
 * `open` switches this off and on to mount the chat afresh.
 */
const shown = observable.box(false)

const Plain = observer(() => (
  <>
    <View style={styles.fill}>
      <FlashList
        data={chat.messages}
        keyExtractor={({ id }) => id}
        renderItem={({ item }) => <Text style={styles.text}>{item.text}</Text>}
        maintainVisibleContentPosition={{ startRenderingFromBottom: true, autoscrollToBottomThreshold: 0.2 }}
      />
    </View>
    <TextInput multiline />
  </>
))

const Own = () => (
  <>
    <MessageList chat={chat} showsNames avatars="links" isActive />
    <Composer chat={chat} />
  </>
)

const Chat = observer(() => {
  const Shown = isAlone ? Plain : Own
  // Nothing is mounted until the first step asks for it, so loading the page does not count as
  // opening the chat.
  return <View style={styles.fill}>{shown.get() && <Shown />}</View>
})

/**
 * A minimum height of 0 lets the box be lower than its content, so that the list scrolls inside
 * it.
 */
const styles = StyleSheet.create({ fill: { flex: 1, minHeight: 0 }, text: { padding: 12 } })

registerRootComponent(() => (
  <Surroundings>
    <Chat />
  </Surroundings>
))

/** The last message stands, and others above it up to the edge. The list begins with the last one alone. */
const isFull = (): boolean => {
  // Picks the messages out of all texts on the page by the sentence that they share.
  const texts = [...document.querySelectorAll('[dir=auto]')].filter(({ textContent }) =>
    textContent.includes('river is free.'),
  )
  // The space before the number keeps 1999 from passing for 999.
  return (
    texts.some(({ textContent }) => textContent.endsWith(` ${count - 1}`)) &&
    texts.some(text => text.getBoundingClientRect().top < EDGE)
  )
}

const open = async (): Promise<void> => {
  runInAction(() => shown.set(false))
  // The old chat has to be gone for a frame before the new one is mounted.
  await nextFrame()
  runInAction(() => shown.set(true))
  // Each turn gives the thread back, so that the list can go on rendering between two looks.
  while (!isFull()) await new Promise(resolve => setTimeout(resolve))
}

/** Ten messages and ten letters a second, for three seconds. */
const type = async (): Promise<void> => {
  const input = document.querySelector('textarea')
  input?.focus()
  for (let letter = 0; letter < 30; letter++) {
    // The first message to arrive is number 1000, as 0 to 999 are there from the beginning.
    chat.take(message(count++))
    // Inserts the letter at the cursor as typing would, so the input's own handlers run. It needs
    // the focus set above.
    document.execCommand('insertText', false, 'a')
    await new Promise(resolve => setTimeout(resolve, 100))
  }
  // Also throws when there was no input at all, since its length is then undefined.
  if (input?.value.length !== 30) throw new Error(`Of 30 letters ${input?.value.length} arrived`)
}

// Typing comes last because it needs a chat that one of the steps before has opened.
offer({
  'the last of 1,000 messages': open,
  'the same once more': open,
  'typing while messages arrive': type,
})
