const { copyFileSync, mkdirSync } = require('node:fs')
const { getDefaultConfig } = require('expo/metro-config')

const config = getDefaultConfig(__dirname)

// A module runs when it is first needed, so that the first screen does not wait for all the others.
config.transformer.getTransformOptions = async () => ({
  transform: { experimentalImportSupport: false, inlineRequires: true },
})

// The browser's map has a worker that cannot be bundled: the page finds it beside itself.
mkdirSync(`${__dirname}/public`, { recursive: true })
copyFileSync(require.resolve('maplibre-gl/dist/maplibre-gl-worker.mjs'), `${__dirname}/public/mapWorker.mjs`)
// The page shows the launch picture while the application is on its way.
copyFileSync(`${__dirname}/assets/browser/index.html`, `${__dirname}/public/index.html`)

module.exports = config
