import type { NavigationHandle } from './NavigationHandle'

/**
 * How the stack treats its entries. An entry opened with a `key` is found again by that key, and any
 * other by its name. Going to an entry that is there already returns to it: what lies above it is
 * dropped, and its parameters stay unless new ones replace them.
 */
export const openEntry = (navigation: NavigationHandle, name: string, params?: object): void =>
  navigation.navigate(name, params, { pop: true, merge: true })

/** The stack's `getId` option, the same for every route. */
export const entryId = ({ params }: { params?: object }): string | undefined =>
  (params as { key?: string } | undefined)?.key || undefined
