const { resolve } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const { resolver, transformer } = require('../../../metro.config.cjs')

const config = getDefaultConfig(__dirname)
// The rows and the list are the application's own.
config.watchFolders = [resolve(__dirname, '../../..')]
config.resolver.assetExts = resolver.assetExts
config.transformer.getTransformOptions = transformer.getTransformOptions
module.exports = config
