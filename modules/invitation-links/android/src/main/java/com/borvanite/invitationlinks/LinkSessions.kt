package com.borvanite.invitationlinks

import android.app.Activity
import android.app.Application
import android.os.Bundle
import com.facebook.react.ReactActivity
import expo.modules.core.interfaces.ApplicationLifecycleListener
import io.branch.rnbranch.RNBranchModule

/** A session begins whenever the application comes to the screen. */
class LinkSessions : ApplicationLifecycleListener, Application.ActivityLifecycleCallbacks {
  override fun onCreate(application: Application) {
    RNBranchModule.getAutoInstance(application)
    application.registerActivityLifecycleCallbacks(this)
  }

  override fun onActivityStarted(activity: Activity) {
    if (activity is ReactActivity) RNBranchModule.initSession(activity.intent?.data, activity)
  }

  override fun onActivityCreated(activity: Activity, savedInstanceState: Bundle?) = Unit
  override fun onActivityResumed(activity: Activity) = Unit
  override fun onActivityPaused(activity: Activity) = Unit
  override fun onActivityStopped(activity: Activity) = Unit
  override fun onActivitySaveInstanceState(activity: Activity, outState: Bundle) = Unit
  override fun onActivityDestroyed(activity: Activity) = Unit
}
