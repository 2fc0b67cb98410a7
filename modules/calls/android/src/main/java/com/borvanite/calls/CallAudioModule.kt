package com.borvanite.calls

import android.content.Context
import android.media.AudioDeviceInfo
import android.media.AudioManager
import android.media.ToneGenerator
import android.os.Build
import android.util.Log
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** Leads the sound of a call to the ear or to the loudspeaker. */
class CallAudioModule : Module() {
  private var tone: ToneGenerator? = null

  private val audio: AudioManager
    get() {
      val context = appContext.reactContext ?: throw Exceptions.ReactContextLost()
      return context.getSystemService(Context.AUDIO_SERVICE) as AudioManager
    }

  override fun definition() = ModuleDefinition {
    Name("CallAudio")

    Function("start") { _: String -> audio.mode = AudioManager.MODE_IN_COMMUNICATION }

    Function("startTone") { startTone() }

    Function("stopTone") { stopTone() }

    OnDestroy { stopTone() }

    Function("stop") {
      setLoudspeaker(false)
      audio.mode = AudioManager.MODE_NORMAL
    }

    Function("setLoudspeaker") { isLoud: Boolean -> setLoudspeaker(isLoud) }
  }

  /** Rings in the ear of whoever calls. */
  private fun startTone() {
    if (tone != null) return
    try {
      tone = ToneGenerator(AudioManager.STREAM_VOICE_CALL, VOLUME).apply {
        startTone(ToneGenerator.TONE_SUP_RINGTONE)
      }
    } catch (refusal: RuntimeException) {
      Log.w("CallAudio", "The call is placed without a tone", refusal)
    }
  }

  private fun stopTone() {
    tone?.release()
    tone = null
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

  private companion object {
    /** Of 100. */
    const val VOLUME = 80
  }
}
