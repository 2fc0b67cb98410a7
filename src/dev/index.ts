import type { ComponentType } from 'react'
import { silenceExpectedWarnings } from './expectedWarnings'

/** A phone shows the application as it is. */
export const isFramed = (): boolean => false
export const developmentView = (view: ComponentType): ComponentType => {
  silenceExpectedWarnings()
  return view
}
