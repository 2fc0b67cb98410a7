const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// The browser's animation player is a WebAssembly file of its package.
config.resolver.assetExts.push('wasm')

// A module runs when it is first needed, so that the first screen does not wait for all the others.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
})

module.exports = config
