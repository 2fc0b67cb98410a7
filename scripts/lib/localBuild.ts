/** The environment of a build for the local backend. Its tools stay off the network, and ask nothing. */
export const localBuild = {
  ...process.env,
  CI: '1',
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_PUBLIC_APP_ENVIRONMENT: 'development',
}
