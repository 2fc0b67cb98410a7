import type { ExpoConfig } from 'expo/config'
import { requireSettings } from './src/core/settings.ts'

requireSettings()
const config: ExpoConfig = {
  name: 'Borvanite',
  slug: 'borvanite',
  version: '1.0.0',
  web: { bundler: 'metro', output: 'single' },
}
export default config
