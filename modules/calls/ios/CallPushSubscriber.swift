import ExpoModulesCore
import UIKit

/// A call push may start the application, and is only delivered to who asks for it at once.
public class CallPushSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    CallCenter.shared.register()
    return true
  }
}
