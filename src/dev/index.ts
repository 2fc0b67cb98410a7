import type { ComponentType } from 'react'

/** A phone shows the application as it is. */
export const developmentView = (view: ComponentType): ComponentType => view
