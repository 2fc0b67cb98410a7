import { useImperativeHandle, useRef, useState } from 'react'
import { View } from 'react-native'
import { WebView } from 'react-native-webview'
import { INJECTED_JAVASCRIPT, INJECTED_JAVASCRIPT_BLUR_INPUTS } from '../../core/config'
import { isSameOrigin, isUnder } from './isUnder'
import type { WebPageProps } from './types'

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
    blurInputs: () => view.current?.injectJavaScript(INJECTED_JAVASCRIPT_BLUR_INPUTS),
  }))
  return (
    <WebView<object>
      ref={view}
      source={source}
      injectedJavaScript={INJECTED_JAVASCRIPT}
      hideKeyboardAccessoryView
      scrollEnabled={scrollEnabled}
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
