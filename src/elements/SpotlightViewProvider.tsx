import { observer } from 'mobx-react-lite'
import { type ReactNode, type RefObject, useEffect, useRef } from 'react'
import type { HostInstance } from 'react-native'
import { appProvider } from '../core/appProvider'

interface Props {
  /** The step of a tour that points at this view, such as "MyNews-1". */
  keyStep: string
  /** Attaches the reference to the view that the tour lights up. */
  children: (view: RefObject<HostInstance | null>) => ReactNode
}

/** Marks a view that a tutorial tour can point at. */
export const SpotlightViewProvider = observer(({ keyStep, children }: Props) => {
  const view = useRef<HostInstance>(null)
  useEffect(() => appProvider.application.model.tour.addSpotlightView(keyStep, view), [keyStep])
  return children(view)
})
