package com.borvanite.webpages

import com.facebook.react.bridge.ReactApplicationContext
import com.facebook.react.uimanager.ViewManager
import com.reactnativecommunity.webview.RNCWebViewPackage

/** Takes the place of the web view's own package, as `react-native.config.js` says. */
class WebPagesPackage : RNCWebViewPackage() {
  override fun createViewManagers(context: ReactApplicationContext): List<ViewManager<*, *>> =
    listOf(WebPageManager())
}
