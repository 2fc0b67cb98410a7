package com.borvanite.calls

import android.content.Intent
import android.util.Log
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Lets a call go on while its user turns to another application. */
class OngoingCallModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("OngoingCall")

    Events("opened")

    // It stops by itself, with the task of the same name.
    Function("start") { name: String, text: String, hasVideo: Boolean -> start(name, text, hasVideo) }

    OnNewIntent { intent -> if (intent.action == OngoingCallService.OPEN) sendEvent("opened") }
  }

  private fun start(name: String, text: String, hasVideo: Boolean) {
    val context = appContext.reactContext ?: return
    val service = Intent(context, OngoingCallService::class.java)
      .putExtra(OngoingCallService.NAME, name)
      .putExtra(OngoingCallService.TEXT, text)
      .putExtra(OngoingCallService.HAS_VIDEO, hasVideo)
    try {
      context.startService(service)
    } catch (refusal: IllegalStateException) {
      // Android starts nothing for somebody who has turned away already.
      Log.w("OngoingCall", "The call will not be heard in the background", refusal)
    }
  }
}
