/*
 * Loads a chat through its controller and hands it to the children once it is there. Until then it
 * shows a spinner, or a button to try again after a failure.
 */
import { observer } from 'mobx-react-lite'
import { type ReactNode, useCallback, useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { Spinner } from '../../elements/Spinner'
import type { ChannelController } from '../../models/chats/ChannelController'
import type { ChatChannel } from '../../models/chats/ChatChannel'

interface Props {
  ctrl: ChannelController
  children: (channel: ChatChannel) => ReactNode
}

/** What is shown of a chat, once that has been read. */
export const LoadedChannel = observer(({ ctrl, children }: Props) => {
  const { channel, channelId, failed } = ctrl
  // Kept the same between renders, since the effect below depends on it and would otherwise load
  // again after each one. The retry button uses it too.
  const load = useCallback(() => {
    const { loadChannel, logger } = appProvider.application
    loadChannel(ctrl).catch(error => logger.error('Can not load channel with id', channelId, error))
  }, [ctrl, channelId])
  useEffect(load, [load])
  // Checked before failed, so a chat that is already there stays on the screen even if a later
  // load fails.
  if (channel) return children(channel)
  return failed ? <RetryBlock onPress={load} /> : <Spinner size="large" style={styles.fill} />
})

const styles = StyleSheet.create({ fill: { flex: 1 } })
