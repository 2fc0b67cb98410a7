import { NavigationContext } from '@react-navigation/native'
import { autorun, observable, runInAction } from 'mobx'
import { use, useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { ChatChannel } from '../../models/chats/ChatChannel'

/** Whatever arrives in a chat is read while the user looks at it: not under another screen, nor in a pocket. */
export const useReading = (chat: ChatChannel): void => {
  const navigation = use(NavigationContext)
  useEffect(() => {
    const isInSight = observable.box(navigation?.isFocused() ?? true)
    const see = (inSight: boolean) => () => runInAction(() => isInSight.set(inSight))
    const stops = [
      navigation?.addListener('focus', see(true)),
      navigation?.addListener('blur', see(false)),
      autorun(() => {
        const { model, markChatRead } = appProvider.application
        if (chat.unread && isInSight.get() && model.appCtrl?.isAppInActiveStatus) markChatRead(chat)
      }),
    ]
    return () => {
      for (const stop of stops) stop?.()
    }
  }, [chat, navigation])
}
