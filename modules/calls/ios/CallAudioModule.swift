import AVFoundation
import ExpoModulesCore

/// Leads the sound of a call to the ear or to the loudspeaker.
public class CallAudioModule: Module {
  public func definition() -> ModuleDefinition {
    Name("CallAudio")

    Function("start") { (media: String) in
      let mode: AVAudioSession.Mode = media == "video" ? .videoChat : .voiceChat
      try AVAudioSession.sharedInstance().setCategory(.playAndRecord, mode: mode, options: [.allowBluetooth])
    }

    // Whoever was interrupted by the call, such as music, goes on.
    Function("stop") {
      try? AVAudioSession.sharedInstance().setActive(false, options: .notifyOthersOnDeactivation)
    }

    Function("setLoudspeaker") { (isLoud: Bool) in
      try? AVAudioSession.sharedInstance().overrideOutputAudioPort(isLoud ? .speaker : .none)
    }
  }
}
