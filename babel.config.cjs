module.exports = api => {
  const isBrowser = api.caller(caller => caller?.platform === 'web')
  return {
    presets: [['babel-preset-expo', { web: { worklets: false, reanimated: false } }]],
    // Phones run animations on a thread of their own, which gets their code as text. A browser has no use for that.
    plugins: isBrowser ? [['react-native-worklets/plugin', { omitNativeOnlyData: true }]] : [],
  }
}
