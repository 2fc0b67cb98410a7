import type { ComponentType } from 'react'

/** A phone shows the application as it is. */
export const isFramed = (): boolean => false
export const developmentView = (view: ComponentType): ComponentType => view
