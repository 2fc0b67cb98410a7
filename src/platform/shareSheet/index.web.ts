/*
 * Opens no sheet: each content is kept in order for sharedContents.
 */
import type { OpenShareSheet, Shared } from './types'

const shared: Shared[] = []

export const openShareSheet: OpenShareSheet = async content => {
  shared.push(content)
}

export const sharedContents = (): readonly Shared[] => shared
