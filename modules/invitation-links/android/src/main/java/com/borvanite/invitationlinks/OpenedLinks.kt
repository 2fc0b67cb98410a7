package com.borvanite.invitationlinks

import android.content.Intent
import expo.modules.core.interfaces.ReactActivityLifecycleListener
import io.branch.rnbranch.RNBranchModule

/** Links that are opened while the application is running. */
class OpenedLinks : ReactActivityLifecycleListener {
  override fun onNewIntent(intent: Intent): Boolean {
    RNBranchModule.onNewIntent(intent)
    return false
  }
}
