package com.borvanite.invitationlinks

import android.content.Context
import android.content.pm.PackageManager
import expo.modules.core.interfaces.ApplicationLifecycleListener
import expo.modules.core.interfaces.Package
import expo.modules.core.interfaces.ReactActivityLifecycleListener

/**
 * The library of invitation links has to be created with the application and told of every link that opens it.
 * A build without its key, as in development, leaves it alone.
 */
class InvitationLinksPackage : Package {
  override fun createApplicationLifecycleListeners(context: Context): List<ApplicationLifecycleListener> =
    if (hasKey(context)) listOf(LinkSessions()) else emptyList()

  override fun createReactActivityLifecycleListeners(
    activityContext: Context
  ): List<ReactActivityLifecycleListener> = if (hasKey(activityContext)) listOf(OpenedLinks()) else emptyList()

  private fun hasKey(context: Context): Boolean {
    val flags = PackageManager.GET_META_DATA
    val application = context.packageManager.getApplicationInfo(context.packageName, flags)
    return !application.metaData?.getString("io.branch.sdk.BranchKey").isNullOrEmpty()
  }
}
