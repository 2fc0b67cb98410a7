import { NavigationContext } from '@react-navigation/native'
import { observable, reaction, runInAction } from 'mobx'
import { use, useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { ChatChannel } from '../../models/chats/ChatChannel'

/** Whatever arrives in a chat is read while the user looks at it: not under another screen, nor in a pocket. */
export const useReading = (chat: ChatChannel): void => {
  const navigation = use(NavigationContext)
  useEffect(() => {
    const { model, markChatRead } = appProvider.application
    const isInSight = observable.box(navigation?.isFocused() ?? true)
    const see = (inSight: boolean) => () => runInAction(() => isInSight.set(inSight))
    const stops = [
      navigation?.addListener('focus', see(true)),
      navigation?.addListener('blur', see(false)),
      reaction(
        () => chat.unread > 0 && isInSight.get() && model.appCtrl?.isAppInActiveStatus,
        isRead => isRead && markChatRead(chat),
        { fireImmediately: true },
      ),
    ]
    return () => {
      for (const stop of stops) stop?.()
    }
  }, [chat, navigation])
}
