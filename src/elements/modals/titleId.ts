import { createContext } from 'react'

/** The id that the title of a sheet takes, so that a screen reader names the sheet by it. */
export const TitleId = createContext<string | undefined>(undefined)
