import AVFoundation
import CallKit
import PushKit
import UIKit
import WebRTC

/// Shows calls on the system's call screen, and tells the application what people do there. Everything happens on
/// the main queue.
final class CallCenter: NSObject {
  static let shared = CallCenter()

  /// Tells `AppDelegate` that somebody calls.
  private static let pushArrived = Notification.Name("CallPushArrived")
  /// How long a caller waits for an answer.
  private static let patience = 60.0

  typealias Send = (_ name: String, _ event: [String: Any]) -> Void

  private let provider: CXProvider
  private let controller = CXCallController()
  private var registry: PKPushRegistry?
  private var send: Send?
  /// What happened before anybody listened.
  private var waiting: [(name: String, event: [String: Any])] = []
  /// The handle of each call on the system's screen.
  private var handles: [UUID: String] = [:]
  /// Actions that the application itself has asked for need not be told to it.
  private var own: Set<UUID> = []

  private override init() {
    let configuration = CXProviderConfiguration()
    configuration.supportsVideo = true
    configuration.maximumCallGroups = 1
    configuration.maximumCallsPerCallGroup = 1
    configuration.includesCallsInRecents = false
    configuration.supportedHandleTypes = [.generic]
    configuration.iconTemplateImageData = UIImage(named: "logo_callkit")?.pngData()
    provider = CXProvider(configuration: configuration)
    super.init()
    provider.setDelegate(self, queue: nil)
  }

  /// At every start, whoever uses the phone: until it is unlocked for the first time nobody can look that up, and the
  /// system punishes an application that leaves a call push lying.
  func register() {
    guard registry == nil else { return }
    let registry = PKPushRegistry(queue: .main)
    registry.delegate = self
    registry.desiredPushTypes = [.voIP]
    self.registry = registry
  }

  func setReachable(_ isReachable: Bool) {
    let types: Set<PKPushType> = isReachable ? [.voIP] : []
    guard let registry, registry.desiredPushTypes != types else { return }
    registry.desiredPushTypes = types
    // The system may take the token for known.
    if let token = registry.pushToken(for: .voIP) { tellToken(token) }
  }

  func start(send: @escaping Send) {
    self.send = send
    let events = waiting
    waiting = []
    for (name, event) in events { send(name, event) }
  }

  func reportOutgoing(_ call: OutgoingCall) {
    guard let id = UUID(uuidString: call.id) else { return }
    handles[id] = call.handle
    let start = CXStartCallAction(call: id, handle: CXHandle(type: .generic, value: call.handle))
    start.isVideo = call.hasVideo
    request(start) { [provider] in
      let update = CXCallUpdate()
      update.localizedCallerName = call.name
      update.hasVideo = call.hasVideo
      provider.reportCall(with: id, updated: update)
    }
  }

  func reportAnswered(_ text: String) {
    guard let id = shown(text) else { return }
    request(CXAnswerCallAction(call: id))
  }

  func reportConnected(_ text: String) {
    guard let id = shown(text) else { return }
    provider.reportOutgoingCall(with: id, connectedAt: nil)
  }

  func reportMuted(_ text: String, _ isMuted: Bool) {
    guard let id = shown(text) else { return }
    request(CXSetMutedCallAction(call: id, muted: isMuted))
  }

  func reportEnded(_ text: String) {
    guard let id = shown(text) else { return }
    handles[id] = nil
    provider.reportCall(with: id, endedAt: nil, reason: .remoteEnded)
  }

  private func shown(_ text: String) -> UUID? {
    guard let id = UUID(uuidString: text), handles[id] != nil else { return nil }
    return id
  }

  private func request(_ action: CXCallAction, then done: (() -> Void)? = nil) {
    own.insert(action.uuid)
    controller.request(CXTransaction(action: action)) { [weak self] error in
      DispatchQueue.main.async {
        if error == nil { done?() } else { self?.own.remove(action.uuid) }
      }
    }
  }

  private func tell(_ name: String, _ event: [String: Any]) {
    if let send { send(name, event) } else { waiting.append((name, event)) }
  }

  private func tellToken(_ token: Data) {
    tell("registered", ["token": token.map { String(format: "%02x", $0) }.joined()])
  }

  /// The application ends a call whose caller has given up. Until the phone is unlocked for the first time it can not,
  /// and the screen would ring on for ever.
  private func endUnlessHeard(_ id: UUID) {
    DispatchQueue.main.asyncAfter(deadline: .now() + CallCenter.patience) { [weak self] in
      guard let self, self.send == nil, let handle = self.handles.removeValue(forKey: id) else { return }
      self.provider.reportCall(with: id, endedAt: nil, reason: .unanswered)
      self.tell("ended", ["id": self.text(id), "handle": handle])
    }
  }

  /// The calls service writes ids in small letters.
  private func text(_ id: UUID) -> String { id.uuidString.lowercased() }
}

extension CallCenter: PKPushRegistryDelegate {
  func pushRegistry(_ registry: PKPushRegistry, didUpdate credentials: PKPushCredentials, for type: PKPushType) {
    if type == .voIP { tellToken(credentials.token) }
  }

  /// The system ends an application that gets such a push and shows no call, whatever the push says. Nothing else comes
  /// before that.
  func pushRegistry(
    _ registry: PKPushRegistry,
    didReceiveIncomingPushWith payload: PKPushPayload,
    for type: PKPushType,
    completion: @escaping () -> Void
  ) {
    let push = payload.dictionaryPayload
    let known = (push["uuid"] as? String).flatMap(UUID.init(uuidString:))
    let id = known ?? UUID()
    let handle = push["initiatorId"].map { "\($0)" } ?? ""
    let name = push["handle"] as? String ?? ""
    let hasVideo = push["callType"] as? String == "VIDEO"

    let update = CXCallUpdate()
    update.remoteHandle = CXHandle(type: .generic, value: handle)
    update.localizedCallerName = name
    update.hasVideo = hasVideo
    update.supportsHolding = false
    update.supportsGrouping = false
    update.supportsUngrouping = false
    update.supportsDTMF = false
    provider.reportNewIncomingCall(with: id, update: update) { [weak self] error in
      DispatchQueue.main.async {
        defer { completion() }
        guard let self, error == nil else { return }
        if known == nil {
          self.provider.reportCall(with: id, endedAt: nil, reason: .failed)
          return
        }
        self.handles[id] = handle
        self.tell("displayed", ["id": self.text(id), "handle": handle, "name": name, "hasVideo": hasVideo])
        self.endUnlessHeard(id)
      }
    }
    NotificationCenter.default.post(name: CallCenter.pushArrived, object: nil)
  }
}

extension CallCenter: CXProviderDelegate {
  func providerDidReset(_ provider: CXProvider) {
    for (id, handle) in handles { tell("ended", ["id": text(id), "handle": handle]) }
    handles = [:]
  }

  func provider(_ provider: CXProvider, perform action: CXStartCallAction) {
    own.remove(action.uuid)
    provider.reportOutgoingCall(with: action.callUUID, startedConnectingAt: nil)
    action.fulfill()
  }

  func provider(_ provider: CXProvider, perform action: CXAnswerCallAction) {
    if own.remove(action.uuid) == nil { tell("answered", ["id": text(action.callUUID)]) }
    action.fulfill()
  }

  func provider(_ provider: CXProvider, perform action: CXEndCallAction) {
    let handle = handles.removeValue(forKey: action.callUUID) ?? ""
    tell("ended", ["id": text(action.callUUID), "handle": handle])
    action.fulfill()
  }

  func provider(_ provider: CXProvider, perform action: CXSetMutedCallAction) {
    if own.remove(action.uuid) == nil { tell("muted", ["isMuted": action.isMuted]) }
    action.fulfill()
  }

  // The media library does not notice by itself when the system gives the microphone to a call, and takes it back.
  func provider(_ provider: CXProvider, didActivate audioSession: AVAudioSession) {
    RTCAudioSession.sharedInstance().audioSessionDidActivate(audioSession)
    tell("audioReady", ["isReady": true])
  }

  func provider(_ provider: CXProvider, didDeactivate audioSession: AVAudioSession) {
    RTCAudioSession.sharedInstance().audioSessionDidDeactivate(audioSession)
    tell("audioReady", ["isReady": false])
  }
}
