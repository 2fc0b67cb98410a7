import type { Samples } from '../dev/samples'
import { LoadedWebPage } from './LoadedWebPage'

const page = 'data:text/html,<h1>A page</h1><p>It stands in the middle of a screen.'

export const samples: Samples = {
  LoadedWebPage: {
    full: () => <LoadedWebPage title="A page" address={page} home="https://example.com" />,
    // A page of our own would have reported itself.
    failed: () => <LoadedWebPage title="A page" address={page} home={page} />,
  },
}
