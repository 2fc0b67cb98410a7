import ExpoModulesCore
import RNBranch
import UIKit

/// The library of invitation links has to be told of the start and of every link that opens the application.
/// A build without its key, as in development, leaves it alone.
public class InvitationLinksSubscriber: ExpoAppDelegateSubscriber {
  private var hasKey: Bool {
    let keys = Bundle.main.object(forInfoDictionaryKey: "branch_key") as? [String: String]
    return keys?["live"]?.isEmpty == false
  }

  public func application(
    _ application: UIApplication,
    didFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    if hasKey { RNBranch.initSession(launchOptions: launchOptions, isReferrable: true) }
    return true
  }

  public func application(
    _ application: UIApplication,
    open url: URL,
    options: [UIApplication.OpenURLOptionsKey: Any] = [:]
  ) -> Bool {
    return hasKey && RNBranch.application(application, open: url, options: options)
  }

  public func application(
    _ application: UIApplication,
    continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    return hasKey && RNBranch.continue(userActivity)
  }
}
