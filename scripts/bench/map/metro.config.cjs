/**
 * Bundles the map's page with Expo's defaults for this folder, but with the asset extensions and
 * transform options of the application's own configuration.
 */
const { resolve } = require('node:path')
const { getDefaultConfig } = require('expo/metro-config')
const application = require('../../../metro.config.cjs')

const config = getDefaultConfig(__dirname)
// The map is the application's own.
config.watchFolders = [resolve(__dirname, '../../..')]
config.resolver.assetExts = application.resolver.assetExts
config.transformer.getTransformOptions = application.transformer.getTransformOptions
module.exports = config
