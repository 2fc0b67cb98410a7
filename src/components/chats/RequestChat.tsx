/*
 * Chooses what a request's conversation shows from the state of its controller: letters that wait
 * without a channel, a spinner or a retry, or the full chat. The controller's view settles which
 * parts stand below the messages and how names and avatars appear. Each retry runs the same
 * refresh, and as an observer the component moves between these states when the controller
 * changes.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { Spinner } from '../../elements/Spinner'
import { ChatChannel } from '../../models/chats/ChatChannel'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ChatFoot } from './ChatFoot'
import { Composer } from './Composer'
import { DecisionBlock } from './DecisionBlock'
import { MessageList } from './MessageList'
import { WarningMessageBlock } from './WarningMessageBlock'

/** A request's conversation, with whatever its kind shows below: a note, an input, a warning, a decision. */
export const RequestChat = observer(({ ctrl }: { ctrl: SpaceJoinController }) => {
  const { refreshRequestChat } = appProvider.application
  const { channel, view, space, candidateProfileSpace, failed, isReopening } = ctrl
  const { note, warning, canWrite, showsNames, avatars } = view
  // What the user has written stays in sight, whatever becomes of the chat.
  const [unread] = useState(() => new ChatChannel({ id: ctrl.channelId, type: ctrl.type }))
  const load = () => refreshRequestChat(ctrl)
  const retry = failed && <Button text={strings('common.refresh')} onPress={load} style={styles.retry} />
  // Must come before the next check, or a spinner or retry would hide the letters. The list draws
  // from a local ChatChannel with the controller's id and type, created once and kept across
  // renders.
  if (!channel && appProvider.application.model.chatOutbox.lettersTo(ctrl.channelId).length)
    return (
      <View style={styles.fill}>
        <MessageList chat={unread} showsNames={showsNames} avatars={avatars} isActive />
        <ChatFoot>{retry}</ChatFoot>
      </View>
    )
  // MessageList works out its first unread row once, when it mounts, so it is held back while
  // awaitsUnread is set. A failure turns the spinner into a retry.
  if (!channel || ctrl.awaitsUnread)
    return failed ? <RetryBlock onPress={load} /> : <Spinner size="large" style={styles.fill} />
  // The key on the list makes another channel mount a new one, so the first unread row is found
  // afresh. A ban on either space makes the messages inactive.
  return (
    <KeyboardAvoidingView behavior="padding" style={styles.fill}>
      <MessageList
        key={channel.id}
        chat={channel}
        showsNames={showsNames}
        avatars={avatars}
        isActive={!space?.isBanned && !candidateProfileSpace?.isBanned}
      />
      <ChatFoot>
        {isReopening && <Spinner style={styles.note} />}
        {note && !isReopening && (
          <AppText size={13} lineHeight={16} color={Theme.grayIconColor} style={styles.note}>
            {strings(note)}
          </AppText>
        )}
        {canWrite && <Composer chat={channel} />}
        {ctrl.reopens !== '' && channel.isFrozen && retry}
        {warning && <WarningMessageBlock text={strings(warning)} />}
        <DecisionBlock ctrl={ctrl} />
      </ChatFoot>
    </KeyboardAvoidingView>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  fill: { flex: 1, minHeight: 0 },
  retry: { alignSelf: 'center', width: aligned(200), marginVertical: Theme.space16 },
  note: {
    marginHorizontal: aligned(38),
    marginBottom: Theme.space16,
    textAlign: 'center',
    letterSpacing: -0.24,
  },
})
