package com.borvanite.calls

import android.app.Notification
import android.app.PendingIntent
import android.content.Intent
import android.content.pm.ServiceInfo
import android.os.Build
import android.util.Log
import androidx.core.app.NotificationChannelCompat
import androidx.core.app.NotificationCompat
import androidx.core.app.NotificationManagerCompat
import com.facebook.react.HeadlessJsTaskService
import com.facebook.react.bridge.Arguments
import com.facebook.react.jstasks.HeadlessJsTaskConfig

/**
 * Runs as long as a call. Without it Android takes microphone and camera as soon as the application is not in front.
 * The task keeps the application's timers running, which would stand still there too.
 */
class OngoingCallService : HeadlessJsTaskService() {
  override fun onStartCommand(intent: Intent?, flags: Int, startId: Int): Int {
    try {
      if (intent != null) show(intent)
    } catch (refusal: RuntimeException) {
      Log.w("OngoingCall", "The call will not be heard in the background", refusal)
    }
    super.onStartCommand(intent, flags, startId)
    // A call does not outlive its process.
    return START_NOT_STICKY
  }

  override fun getTaskConfig(intent: Intent?): HeadlessJsTaskConfig =
    HeadlessJsTaskConfig("OngoingCall", Arguments.createMap(), 0, true)

  /** The user has closed the application, and with it the call. */
  override fun onTaskRemoved(rootIntent: Intent?) {
    reactContext?.emitDeviceEvent("ongoingCallClosed")
  }

  private fun show(call: Intent) {
    val notification = notificationOf(call)
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.R) {
      startForeground(NOTIFICATION, notification)
      return
    }
    val camera = if (call.getBooleanExtra(HAS_VIDEO, false)) ServiceInfo.FOREGROUND_SERVICE_TYPE_CAMERA else 0
    startForeground(NOTIFICATION, notification, ServiceInfo.FOREGROUND_SERVICE_TYPE_MICROPHONE or camera)
  }

  private fun notificationOf(call: Intent): Notification {
    val text = call.getStringExtra(TEXT)
    val channel = NotificationChannelCompat.Builder(CHANNEL, NotificationManagerCompat.IMPORTANCE_LOW)
    NotificationManagerCompat.from(this).createNotificationChannel(channel.setName(text).build())
    return NotificationCompat.Builder(this, CHANNEL)
      .setContentTitle(call.getStringExtra(NAME))
      .setContentText(text)
      .setSmallIcon(android.R.drawable.stat_sys_phone_call)
      .setCategory(NotificationCompat.CATEGORY_CALL)
      .setContentIntent(wayBack())
      .setOngoing(true)
      .build()
  }

  private fun wayBack(): PendingIntent? {
    val open = packageManager.getLaunchIntentForPackage(packageName)?.setAction(OPEN) ?: return null
    return PendingIntent.getActivity(this, 0, open, PendingIntent.FLAG_IMMUTABLE)
  }

  companion object {
    const val OPEN = "com.borvanite.calls.OPEN"
    const val NAME = "name"
    const val TEXT = "text"
    const val HAS_VIDEO = "hasVideo"
    private const val CHANNEL = "ongoingCall"
    private const val NOTIFICATION = 4711
  }
}
