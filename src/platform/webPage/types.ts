import type { Ref } from 'react'

export interface WebPageHandle {
  goBack(): void
  /** For a call: the keyboard of the web chat closes, and phones stop its sound. */
  makeRoom(): void
}

/** A page that the user has come to. */
export interface Visit {
  address: string
  canGoBack: boolean
  /** How they came: "click", "backforward" and others. Only iPhones tell. */
  kind?: string
}

/** The address of a visit to an outside page in a browser, which keeps the real one to itself. */
export const OUTSIDE = 'about:blank'

export interface WebPageProps {
  ref?: Ref<WebPageHandle>
  /** What a screen reader calls it in a browser. On phones the page speaks for itself. */
  title: string
  /** Where it begins. Read once, as the headers are: another beginning needs another `key`. */
  address: string
  /** Only pages under this address are told the headers, and only they are heard. */
  home: string
  headers?: Record<string, string>
  scrollEnabled?: boolean
  onMessage?: (text: string) => void
  onNavigate?: (visit: Visit) => void
  /** How far the page is scrolled down. Browsers do not tell. */
  onScroll?: (offset: number) => void
  onLoaded: () => void
  onFailed: () => void
  /** The system has ended the page, for want of memory. Only a new view shows one again. */
  onLost: () => void
}
