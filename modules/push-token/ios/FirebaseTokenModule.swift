import ExpoModulesCore
import FirebaseCore
import FirebaseMessaging

/// The services send every message through Firebase, and know a device by the token that Firebase gives it.
public class FirebaseTokenModule: Module {
  public func definition() -> ModuleDefinition {
    Name("FirebaseToken")

    // Apple's token has to be there by then. It comes on the main queue, to one subscriber after the other.
    AsyncFunction("get") { (promise: Promise) in
      guard FirebaseApp.app() != nil else {
        promise.reject("ERR_NO_FIREBASE", "This build has no GoogleService-Info.plist")
        return
      }
      Messaging.messaging().token { token, error in
        if let token {
          promise.resolve(token)
        } else {
          promise.reject("ERR_NO_TOKEN", error?.localizedDescription ?? "Firebase gives no token")
        }
      }
    }.runOnQueue(.main)

    AsyncFunction("delete") { (promise: Promise) in
      guard FirebaseApp.app() != nil else {
        promise.resolve()
        return
      }
      Messaging.messaging().deleteToken { error in
        if let error {
          promise.reject("ERR_TOKEN_STAYS", error.localizedDescription)
        } else {
          promise.resolve()
        }
      }
    }
  }
}
