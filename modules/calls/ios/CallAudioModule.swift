import AVFoundation
import ExpoModulesCore

/// Leads the sound of a call to the ear or to the loudspeaker.
public class CallAudioModule: Module {
  public func definition() -> ModuleDefinition {
    Name("CallAudio")

    // The system activates the session, once it knows of the call.
    Function("start") { (media: String) in
      let mode: AVAudioSession.Mode = media == "video" ? .videoChat : .voiceChat
      try? AVAudioSession.sharedInstance().setCategory(.playAndRecord, mode: mode, options: [.allowBluetooth])
    }

    // Whoever was interrupted by the call, such as music, goes on. Videos would keep to the earpiece without the last
    // line.
    Function("stop") {
      try? AVAudioSession.sharedInstance().setActive(false, options: .notifyOthersOnDeactivation)
      try? AVAudioSession.sharedInstance().setCategory(.ambient)
    }

    Function("setLoudspeaker") { (isLoud: Bool) in
      try? AVAudioSession.sharedInstance().overrideOutputAudioPort(isLoud ? .speaker : .none)
    }
  }
}
