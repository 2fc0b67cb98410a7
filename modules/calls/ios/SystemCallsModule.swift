import ExpoModulesCore

struct OutgoingCall: Record {
  @Field var id: String = ""
  @Field var handle: String = ""
  @Field var name: String = ""
  @Field var hasVideo: Bool = false
}

public class SystemCallsModule: Module {
  public func definition() -> ModuleDefinition {
    Name("SystemCalls")

    Events("registered", "displayed", "answered", "ended", "muted", "audioReady")

    AsyncFunction("start") {
      CallCenter.shared.start { [weak self] name, event in self?.sendEvent(name, event) }
    }.runOnQueue(.main)

    AsyncFunction("setReachable") { (isReachable: Bool) in
      CallCenter.shared.setReachable(isReachable)
    }.runOnQueue(.main)

    AsyncFunction("reportOutgoing") { (call: OutgoingCall) in
      CallCenter.shared.reportOutgoing(call)
    }.runOnQueue(.main)

    AsyncFunction("reportAnswered") { (id: String) in
      CallCenter.shared.reportAnswered(id)
    }.runOnQueue(.main)

    AsyncFunction("reportEnded") { (id: String) in
      CallCenter.shared.reportEnded(id)
    }.runOnQueue(.main)

    AsyncFunction("reportConnected") { (id: String) in
      CallCenter.shared.reportConnected(id)
    }.runOnQueue(.main)

    AsyncFunction("reportMuted") { (id: String, isMuted: Bool) in
      CallCenter.shared.reportMuted(id, isMuted)
    }.runOnQueue(.main)
  }
}
