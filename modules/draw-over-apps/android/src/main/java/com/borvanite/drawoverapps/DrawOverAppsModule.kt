package com.borvanite.drawoverapps

import android.content.Context
import android.content.Intent
import android.net.Uri
import android.provider.Settings
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Lets an incoming call come to the front while another application is used. */
class DrawOverAppsModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  override fun definition() = ModuleDefinition {
    Name("DrawOverApps")

    AsyncFunction("isGranted") { Settings.canDrawOverlays(context) }

    AsyncFunction("request") {
      val page = Uri.parse("package:${context.packageName}")
      open(Intent(Settings.ACTION_MANAGE_OVERLAY_PERMISSION, page))
    }

    AsyncFunction("bringToForeground") {
      context.packageManager.getLaunchIntentForPackage(context.packageName)?.let(::open)
    }
  }

  private fun open(intent: Intent) {
    context.startActivity(intent.addFlags(Intent.FLAG_ACTIVITY_NEW_TASK))
  }
}
