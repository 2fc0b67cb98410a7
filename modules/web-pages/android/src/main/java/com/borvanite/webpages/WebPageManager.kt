package com.borvanite.webpages

import android.graphics.Bitmap
import android.webkit.PermissionRequest
import com.reactnativecommunity.webview.RNCWebChromeClient
import com.reactnativecommunity.webview.RNCWebView
import com.reactnativecommunity.webview.RNCWebViewManager
import com.reactnativecommunity.webview.RNCWebViewWrapper

/**
 * The library hands every page the microphone and the camera as soon as the application itself has them, and asks
 * nobody. No page needs them here: photos go through the file chooser.
 */
class WebPageManager : RNCWebViewManager() {
  /** The library makes another client whenever some of its properties change, so ours follows the last of them. */
  override fun onAfterUpdateTransaction(view: RNCWebViewWrapper) {
    view.webView.webChromeClient = WithoutCapture(view.webView)
    super.onAfterUpdateTransaction(view)
  }
}

private class WithoutCapture(view: RNCWebView) : RNCWebChromeClient(view) {
  override fun onPermissionRequest(request: PermissionRequest) = request.deny()

  /** As the library has it: without a picture some systems fail to show a video. */
  override fun getDefaultVideoPoster(): Bitmap = Bitmap.createBitmap(50, 50, Bitmap.Config.ARGB_8888)
}
