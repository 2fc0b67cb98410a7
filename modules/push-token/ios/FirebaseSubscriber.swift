import ExpoModulesCore
import FirebaseCore
import FirebaseMessaging
import UIKit

/// Firebase reaches an iPhone by the token that Apple gives it. A build without Firebase's file, as in development,
/// starts without it.
public class FirebaseSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    if Bundle.main.path(forResource: "GoogleService-Info", ofType: "plist") != nil {
      FirebaseApp.configure()
    } else {
      NSLog("Push messages do not reach this build: it has no GoogleService-Info.plist")
    }
    return true
  }

  public func application(
    _ application: UIApplication,
    didRegisterForRemoteNotificationsWithDeviceToken deviceToken: Data
  ) {
    if FirebaseApp.app() != nil { Messaging.messaging().apnsToken = deviceToken }
  }
}
