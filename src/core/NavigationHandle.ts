/** One screen of the stack, or a container with all its tabs. It has no state until it is drawn. */
export interface StackEntry {
  key?: string
  name: string
  params?: object
  state?: { key?: string; index?: number; routes?: { name: string }[] }
}

/** What the application needs of the navigation container; the container's own reference has it. */
export interface NavigationHandle {
  isReady(): boolean
  navigate(name: string, params?: object, options?: { pop?: boolean; merge?: boolean }): void
  goBack(): void
  canGoBack(): boolean
  getCurrentRoute(): { key?: string; name: string; params?: object } | undefined
  /** Tells one navigator, named by its `target` key, what to do. */
  dispatch(action: { type: string; payload?: object; target?: string }): void
  getRootState(): { routes: StackEntry[] } | undefined
  /** Replaces the whole history. */
  resetRoot(state: { index: number; routes: { name: string }[] }): void
}

export interface NavigationReference {
  current: NavigationHandle | null
}
