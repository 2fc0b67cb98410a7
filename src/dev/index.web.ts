import type { ComponentType } from 'react'
import { device } from './device'
import { lookStage, sampleNames } from './LookStage'
import { needsPhoneFrame, showPhoneFrame } from './phoneFrame'

export const isFramed = (): boolean => {
  const framed = needsPhoneFrame()
  if (framed) showPhoneFrame()
  return framed
}

/** What the page's address asks for: one sample (`?look=Name/state`) or the application. */
export const developmentView = (view: ComponentType): ComponentType => {
  const sample = new URLSearchParams(location.search).get('look')
  Object.assign(window, { device, sampleNames })
  return sample === null ? view : lookStage(sample)
}
