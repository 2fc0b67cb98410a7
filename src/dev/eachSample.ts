import { AppRegistry } from 'react-native'
import { main } from '../main'
import { lookStage, sampleNames } from './LookStage'

/** Another beginning of the application: a phone opens each sample by its name, or the stage with nothing on it. */
main()
for (const name of ['nothing', ...sampleNames]) AppRegistry.registerComponent(name, () => lookStage(name))
