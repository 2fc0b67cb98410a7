const { resolve } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const { resolver, transformer } = require('../../metro.config.cjs')

/** For a page in its own folder that shows a part of the application, which is bundled as the application is. */
module.exports = folder => {
  const config = getDefaultConfig(folder)
  config.watchFolders = [resolve(__dirname, '../..')]
  config.resolver.assetExts = resolver.assetExts
  config.transformer.getTransformOptions = transformer.getTransformOptions
  return config
}
