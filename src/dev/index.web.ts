/*
 * Decides what a browser page draws: the application within a phone's frame, the application
 * itself, or a single sample.
 */
import type { ComponentType } from 'react'
import { hideLaunchScreen } from '../platform/launchScreen'
import { device } from './device'
import { silenceExpectedWarnings } from './expectedWarnings'
import { lookStage, sampleNames } from './LookStage'
import { needsPhoneFrame, showPhoneFrame } from './phoneFrame'
import { setTextSize } from './textSize'

export const isFramed = (): boolean => {
  const framed = needsPhoneFrame()
  if (framed) showPhoneFrame()
  return framed
}

/**
 * What the page's address asks for: one sample (`?look=Name/state`) or the application, either with larger
 * texts (`text=1.5`).
 */
export const developmentView = (view: ComponentType): ComponentType => {
  silenceExpectedWarnings()
  const address = new URLSearchParams(location.search)
  const sample = address.get('look')
  const text = address.get('text')
  if (text) setTextSize(Number(text))
  // Comes before the choice below, so the console has both names with a sample as well as with the
  // application.
  Object.assign(window, { device, sampleNames })
  // Only an absent `look` is null; `?look=` without a name still goes to the stage.
  if (sample === null) return view
  hideLaunchScreen()
  return lookStage(sample)
}
