import { type ReactNode, type RefObject, useRef } from 'react'
import type { HostInstance } from 'react-native'

interface Props {
  /** The step of a tour that points at this view, such as "MyNews-1". */
  keyStep: string
  /** Attaches the reference to the view that the tour lights up. */
  children: (view: RefObject<HostInstance | null>) => ReactNode
}

/** Marks a view that a tutorial tour can point at. */
export const SpotlightViewProvider = ({ children }: Props) => children(useRef<HostInstance>(null))
