/** At outside services, as a build for users has them. Without an account their libraries would not even start. */
export const accounts = {
  EXPO_PUBLIC_BRANCH_KEY: 'key_live_of_this_test',
  EXPO_PUBLIC_GOOGLE_SIGNIN_WEB_CLIENT_ID: '1-web.apps.googleusercontent.com',
  EXPO_PUBLIC_GOOGLE_SIGNIN_IOS_CLIENT_ID: '1-ios.apps.googleusercontent.com',
  EXPO_PUBLIC_SENTRY_DSN: 'https://key@crashes.invalid/1',
  EXPO_PUBLIC_AMPLITUDE_KEY: 'key',
  EXPO_PUBLIC_ADJUST_APP_TOKEN_ANDROID: 'token',
  EXPO_PUBLIC_ADJUST_APP_TOKEN_IOS: 'token',
}
