import { AppRegistry } from 'react-native'
import { main } from '../main'
import { lookStage, sampleNames } from './LookStage'

/** Another beginning of the application: a phone can open each sample by its name, as it opens "app" otherwise. */
main()
for (const name of sampleNames) AppRegistry.registerComponent(name, () => lookStage(name))
