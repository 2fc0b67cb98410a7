import type { ComponentType } from 'react'
import { lookStage, sampleNames } from './LookStage'

/** What the page's address asks for: one sample (`?look=Name/state`) or the application. */
export const developmentView = (view: ComponentType): ComponentType => {
  const sample = new URLSearchParams(location.search).get('look')
  if (sample === null) return view
  Object.assign(window, { sampleNames })
  return lookStage(sample)
}
