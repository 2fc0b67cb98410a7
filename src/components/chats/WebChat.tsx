/*
 * Embeds the chat's web page and connects it with the app. Messages from the page go to the
 * application, while visits and scrolling go to the WebChatPage model, which in turn decides on
 * scrolling and the back button. The view's handle serves for going back and for making room when
 * a call comes in.
 */
import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useEffect, useRef } from 'react'
import { KeyboardAvoidingView, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { TINODE_CHATS_URL } from '../../core/config'
import { RoundButton } from '../../elements/buttons/RoundButton'
import { LoadedWebPage } from '../../elements/LoadedWebPage'
import type { WebChatPage } from '../../models/chats/WebChatPage'
import { deviceInfo } from '../../platform/deviceInfo'
import type { Visit, WebPageHandle } from '../../platform/webPage/types'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { CALL_BAR_HEIGHT } from '../calls/CallBar'
import { CallLookup } from '../calls/CallLookup'

interface WebChatProps {
  page: WebChatPage
  /**
   * Where the page opens. The home passed on below stays TINODE_CHATS_URL, even when another
   * address is given.
   */
  address?: string
}

/** The web chat, signed in as the user. Where a link has led out of it, a button leads back. */
export const WebChat = observer(({ page, address = TINODE_CHATS_URL }: WebChatProps) => {
  const { model, processWebViewMessage } = appProvider.application
  const { session, profile, device, callServiceController: calls } = model
  const view = useRef<WebPageHandle>(null)
  // With fireImmediately a call that is already showing when the chat mounts counts too. The
  // effect returns the reaction's disposer, so it stops on unmount or when calls is replaced.
  useEffect(
    () =>
      reaction(
        () => calls.isPresentIncomingCallModal,
        isPresent => isPresent && view.current?.makeRoom(),
        { fireImmediately: true },
      ),
    [calls],
  )
  // The model sees each reported visit first, and a falsy answer sends the page back to where it
  // was.
  const navigate = (visit: Visit) => {
    if (!page.setWebViewNavigation(visit)) view.current?.goBack()
  }
  return (
    <KeyboardAvoidingView
      behavior="padding"
      keyboardVerticalOffset={calls.disableSafeArea ? 0 : CALL_BAR_HEIGHT}
      style={styles.fill}
    >
      <LoadedWebPage
        // A renewed token is no reason to lose what somebody is typing; another user is.
        key={profile.id}
        ref={view}
        title={strings('common.chat')}
        address={address}
        home={TINODE_CHATS_URL}
        headers={{
          'X-Borvanite-Token': session.accessToken,
          'X-Borvanite-FCM-Token': device.firebaseToken ?? '',
          'X-Borvanite-Platform': deviceInfo.platform === 'android' ? 'android' : 'ios',
        }}
        scrollEnabled={page.scrollEnabled}
        onMessage={processWebViewMessage}
        onNavigate={navigate}
        onScroll={page.onScroll}
      />
      {page.viewBackButton && (
        <View style={styles.back}>
          <RoundButton icon="back" onPress={() => view.current?.goBack()} />
        </View>
      )}
      <CallLookup />
    </KeyboardAvoidingView>
  )
})

const styles = StyleSheet.create({
  fill: { flex: 1 },
  back: { position: 'absolute', start: Theme.screenWidthPadding, bottom: Theme.space20 },
})
