/*
 * Fills the screen with one web chat that gets a page object but no address.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { WebChat } from '../../components/chats/WebChat'
import { appProvider } from '../../core/appProvider'
import { Screen } from '../../elements/Screen'
import { WebChatPage } from '../../models/chats/WebChatPage'

/** All conversations of the user, with people and in spaces. */
export const ChannelsScreen = observer(() => {
  // The function runs on the first render only, so redrawing keeps the same page object.
  const [page] = useState(() => new WebChatPage())
  return (
    <Screen safearea={appProvider.application.model.callServiceController.disableSafeArea}>
      <WebChat page={page} />
    </Screen>
  )
})
