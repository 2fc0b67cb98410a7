import type { ReactNode } from 'react'

/**
 * What `npm run look` draws. A file `Name.samples.tsx` beside a component exports its samples by
 * name: `export const samples: Samples = { 'Welcome': { full: () => <WelcomeScreen /> } }`.
 * A sample fills the stores that it reads and returns the view; it is drawn alone on the screen. `addressOf` tells
 * where a picture of this repository is, in browsers and on phones.
 */
export type Samples = Record<string, Partial<Record<SampleState, () => ReactNode>>>
export type SampleState = 'empty' | 'loading' | 'failed' | 'full'
