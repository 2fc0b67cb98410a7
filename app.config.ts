/*
 * Puts together the Expo configuration for the iOS, Android and web builds out of the settings and
 * the wording of the system's permission questions. The settings are demanded first, then one
 * config object is assembled, and three wrappers add to it in turn before it is exported.
 * Development and production differ here in local networking on iOS and in the mode of
 * notifications.
 */
import type { ExpoConfig } from 'expo/config'
import { withCallPushes } from './modules/withCallPushes.ts'
import { withComponentName } from './modules/withComponentName.ts'
import { withInvitationLinks } from './modules/withInvitationLinks.ts'
import { isDevelopment, requireSettings, settings } from './src/core/settings.ts'
import { systemQuestions } from './src/translations/systemQuestions.ts'

// Stands ahead of the first setting that this module reads, so a complaint from it comes before
// any configuration is built.
requireSettings()

/**
 * Leaves the bare client id: "abc.apps.googleusercontent.com" becomes "abc", from which the plugin
 * below gets the scheme "com.googleusercontent.apps.abc". An empty setting stays empty, and the
 * sign-in plugin is then left out.
 */
const googleClient = settings.GOOGLE_SIGNIN_IOS_CLIENT_ID.replace('.apps.googleusercontent.com', '')
const location = systemQuestions.en.NSLocationWhenInUseUsageDescription

/**
 * An empty path to a Google services file becomes undefined, so the key counts as not given. The
 * English questions are spread last into infoPlist and would win over an equal key above them,
 * while locales holds the same questions for each language under "ios".
 */
const config: ExpoConfig = {
  name: 'Borvanite',
  slug: 'borvanite',
  version: '1.0.0',
  scheme: 'borvanite',
  orientation: 'portrait',
  icon: './assets/app/icon.png',
  locales: Object.fromEntries(Object.entries(systemQuestions).map(([language, ios]) => [language, { ios }])),
  ios: {
    bundleIdentifier: settings.IOS_BUNDLE_ID,
    supportsTablet: false,
    userInterfaceStyle: 'light',
    usesAppleSignIn: true,
    googleServicesFile: settings.IOS_GOOGLE_SERVICES_FILE || undefined,
    associatedDomains: [`applinks:${settings.BRANCH_DOMAIN}`],
    infoPlist: {
      ITSAppUsesNonExemptEncryption: false,
      LSApplicationQueriesSchemes: ['itms-apps'],
      // Only the local backend lies there. Otherwise a stranger's picture could send its viewer's phone to their router.
      NSAppTransportSecurity: { NSAllowsLocalNetworking: isDevelopment },
      // Messages go on reaching `expo-notifications`, and nobody gets a token before asking for it.
      FirebaseAppDelegateProxyEnabled: false,
      FirebaseMessagingAutoInitEnabled: false,
      UIBackgroundModes: ['audio', 'remote-notification', 'voip'],
      ...systemQuestions.en,
    },
  },
  android: {
    package: settings.ANDROID_PACKAGE,
    adaptiveIcon: { foregroundImage: './assets/app/adaptive_icon.png', backgroundColor: '#ffffff' },
    googleServicesFile: settings.GOOGLE_SERVICES_FILE || undefined,
    permissions: [
      'CAMERA',
      'RECORD_AUDIO',
      'MODIFY_AUDIO_SETTINGS',
      'BLUETOOTH',
      'ACCESS_NETWORK_STATE',
      'WAKE_LOCK',
      'FOREGROUND_SERVICE',
      'FOREGROUND_SERVICE_MICROPHONE',
      'FOREGROUND_SERVICE_CAMERA',
      'READ_CONTACTS',
      'WRITE_CONTACTS',
      'POST_NOTIFICATIONS',
      'SYSTEM_ALERT_WINDOW',
    ],
    intentFilters: [
      {
        action: 'VIEW',
        autoVerify: true,
        data: [{ scheme: 'https', host: settings.BRANCH_DOMAIN }],
        category: ['BROWSABLE', 'DEFAULT'],
      },
    ],
  },
  web: { bundler: 'metro', output: 'single', favicon: './assets/app/favicon.png' },
  plugins: [
    ['expo-splash-screen', { image: './assets/app/launch.png', imageWidth: 160, backgroundColor: '#ffffff' }],
    [
      'expo-location',
      {
        locationWhenInUsePermission: location,
        locationFullAccuracyPermission: location,
        locationAlwaysPermission: false,
        locationAlwaysAndWhenInUsePermission: false,
        motionUsagePermission: false,
      },
    ],
    ['expo-localization', { supportsRTL: true, supportedLocales: ['ar', 'en', 'ru', 'zh', 'fr', 'tr'] }],
    ['expo-notifications', { mode: isDevelopment ? 'development' : 'production' }],
    'expo-image-picker',
    // Pictures are only added to the user's photos, and whoever shares some of them is asked in our own menus.
    ['expo-media-library', { granularPermissions: [], preventAutomaticLimitedAccessAlert: true }],
    ['expo-secure-store', { faceIDPermission: false }],
    'expo-apple-authentication',
    '@rnmapbox/maps',
    // The captcha's library can be linked in no other way.
    ['expo-build-properties', { ios: { useFrameworks: 'static' } }],
    ...(googleClient
      ? [
          [
            '@react-native-google-signin/google-signin',
            { iosUrlScheme: `com.googleusercontent.apps.${googleClient}` },
          ] as [string, object],
        ]
      : []),
  ],
}
/**
 * The innermost wrapper gets the plain config, and each outer one gets what the inner one
 * returned. The domain is the same setting that fills associatedDomains and the Android intent
 * filter, so links are claimed for one host everywhere.
 */
export default withInvitationLinks(
  withCallPushes(withComponentName(config, 'app')),
  settings.BRANCH_KEY,
  settings.BRANCH_DOMAIN,
)
