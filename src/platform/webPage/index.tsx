import { useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { WebView } from 'react-native-webview'
import { isSameOrigin, isUnder } from './isUnder'
import type { WebPageProps } from './types'

/** Fits a page into the width of the screen and forbids zooming. */
const FIT_TO_SCREEN = `(() => {
  const meta = document.createElement('meta')
  meta.name = 'viewport'
  meta.content = 'width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=0'
  document.head.appendChild(meta)
})(); true`

/** Closes the keyboard of the web chat, and stops what plays there. */
const MAKE_ROOM = `(() => {
  for (const id of ['sendMessage', 'searchChat']) document.getElementById(id)?.blur()
  for (const player of document.querySelectorAll('audio, video')) player.pause()
})(); true`

interface Scrolled {
  nativeEvent: { contentOffset?: { y: number } }
}

/** A page of the web inside a screen. */
export const WebPage = (props: WebPageProps) => {
  const { ref, address, home, headers, scrollEnabled, onMessage, onNavigate, onScroll } = props
  const view = useRef<WebView<object>>(null)
  const shown = useRef(address)
  const [source] = useState({ uri: address, headers: isUnder(address, home) ? headers : undefined })
  useImperativeHandle(ref, () => ({
    goBack: () => view.current?.goBack(),
    makeRoom: () => view.current?.injectJavaScript(MAKE_ROOM),
  }))
  return (
    <WebView<object>
      ref={view}
      source={source}
      injectedJavaScript={FIT_TO_SCREEN}
      hideKeyboardAccessoryView
      scrollEnabled={scrollEnabled}
      // Left unsaid, Android gives every page the position that the application may know.
      geolocationEnabled={false}
      // Whatever is not listed here the system opens without asking, so everything is, and most is refused.
      originWhitelist={everything}
      onShouldStartLoadWithRequest={({ url }) => /^(https?|about):/i.test(url)}
      onNavigationStateChange={({ url, canGoBack, navigationType }) => {
        shown.current = url
        onNavigate?.({ address: url, canGoBack, kind: navigationType })
      }}
      // Frames inside a page speak too, and Android tells no more than the origin of who has spoken.
      onMessage={({ nativeEvent: { url, data } }) => {
        if (isSameOrigin(url, home) && isUnder(shown.current, home)) onMessage?.(data)
      }}
      onScroll={({ nativeEvent }: Scrolled) => onScroll?.(nativeEvent.contentOffset?.y ?? 0)}
      onLoad={props.onLoaded}
      onError={props.onFailed}
      renderError={nothing}
      onContentProcessDidTerminate={props.onLost}
      onRenderProcessGone={props.onLost}
    />
  )
}

const everything = ['*']
const nothing = () => <View />
