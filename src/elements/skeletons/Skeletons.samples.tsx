/*
 * Makes a loading sample from every export of the skeleton index, so each export must be a
 * component without required props.
 */
import type { Samples } from '../../dev/samples'
import { Screen } from '../Screen'
import * as Skeletons from './index'

export const samples: Samples = Object.fromEntries(
  Object.entries(Skeletons).map(([name, Skeleton]) => [
    `Skeleton ${name.replace('Skeleton', '')}`,
    {
      loading: () => (
        <Screen safearea>
          <Skeleton />
        </Screen>
      ),
    },
  ]),
)
