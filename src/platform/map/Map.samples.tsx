/*
 * Provides a sample of the map alone, filling its parent, with neither sources nor pictures to
 * load.
 */
import type { Samples } from '../../dev/samples'
import { VectorMap } from '.'

export const samples: Samples = {
  Map: {
    full: () => (
      <VectorMap
        style={{ flex: 1 }}
        center={[12.57, 55.68]}
        zoom={14}
        minZoom={1}
        maxZoom={18}
        restTime={2000}
        images={{}}
        sources={[]}
      />
    ),
  },
}
