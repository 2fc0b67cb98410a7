package com.borvanite.calls

import android.content.Context
import android.media.AudioDeviceInfo
import android.media.AudioManager
import android.os.Build
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Leads the sound of a call to the ear or to the loudspeaker. */
class CallAudioModule : Module() {
  private val audio: AudioManager
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.getSystemService(Context.AUDIO_SERVICE) as AudioManager
    }

  override fun definition() = ModuleDefinition {
    Name("CallAudio")

    Function("start") { _: String -> audio.mode = AudioManager.MODE_IN_COMMUNICATION }

    Function("stop") {
      setLoudspeaker(false)
      audio.mode = AudioManager.MODE_NORMAL
    }

    Function("setLoudspeaker") { isLoud: Boolean -> setLoudspeaker(isLoud) }
  }

  @Suppress("DEPRECATION")
  private fun setLoudspeaker(isLoud: Boolean) {
    if (Build.VERSION.SDK_INT < Build.VERSION_CODES.S) {
      audio.isSpeakerphoneOn = isLoud
      return
    }
    val speaker = audio.availableCommunicationDevices.find { it.type == AudioDeviceInfo.TYPE_BUILTIN_SPEAKER }
    if (isLoud && speaker != null) audio.setCommunicationDevice(speaker)
    else audio.clearCommunicationDevice()
  }
}
