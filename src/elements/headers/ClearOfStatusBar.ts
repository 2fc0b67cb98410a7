import { createContext } from 'react'

/** Whether something above all screens keeps their headers clear of the status bar. */
export const ClearOfStatusBar = createContext(false)
