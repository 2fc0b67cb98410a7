/*
 * Gathers the samples of all samples files under the source folder into one table when it loads,
 * lists them as name/state for the drawing script, and makes a component that shows the one asked
 * for. The sample is the single screen of a real stack, with the application's modals, snacks and
 * crop dialog around it. The list and the lookup share the same name/state form, so they have to
 * change together.
 */
import { NavigationContainer } from '@react-navigation/native'
import { createStackNavigator } from '@react-navigation/stack'
import { observer } from 'mobx-react-lite'
import { CropDialog } from '../components/media/CropDialog'
import { BehindModals } from '../components/start/BehindModals'
import { useRest } from '../components/start/useRest'
import { appProvider } from '../core/appProvider'
import { ModalHost } from '../elements/modals/ModalHost'
import { SnacksProvider } from '../elements/SnacksProvider'
import { Surroundings } from '../elements/Surroundings'
import type { SampleState, Samples } from './samples'

declare const require: {
  context(
    folder: string,
    deep: boolean,
    pattern: RegExp,
  ): {
    keys(): string[]
    (key: string): { samples: Samples }
  }
}

const files = require.context('..', true, /\.samples\.tsx$/)
/**
 * Names have to differ across the files: of two equal ones, the later file's states replace the
 * earlier's altogether.
 */
const all: Samples = Object.assign({}, ...files.keys().map(key => files(key).samples))

/** Tells the drawing script what there is. */
export const sampleNames = Object.entries(all).flatMap(([name, states]) =>
  Object.keys(states).map(state => `${name}/${state}`),
)

const Stack = createStackNavigator()

/** Draws one sample, named in the page's address, as if it were the whole application. */
export const lookStage = (sample: string) => {
  // A bare name stands for its full state; a name or state that is not in the table leaves the
  // screen empty.
  const [name = '', state = 'full'] = sample.split('/')
  const draw = all[name]?.[state as SampleState]
  const { modal } = appProvider.application
  const Sample = observer(() => <>{draw?.()}</>)
  const stage = (
    <Surroundings>
      <BehindModals ctrl={modal}>
        <NavigationContainer>
          <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: { flex: 1 } }}>
            <Stack.Screen name="Sample" component={Sample} />
          </Stack.Navigator>
        </NavigationContainer>
      </BehindModals>
      <ModalHost ctrl={modal} />
      <SnacksProvider />
      <CropDialog />
    </Surroundings>
  )
  // A browser loads most sheets only after the first screen.
  return () => (useRest(true) ? stage : null)
}
