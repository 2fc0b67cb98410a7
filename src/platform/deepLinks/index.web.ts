/*
 * Plays the link service in a browser: the first link comes from the page's own address, later
 * ones from followLink(), and links made here are only recorded in memory for createdLinks().
 */
import type { DeepLinks, LinkParams } from './types'

type Listener = Parameters<DeepLinks['watch']>[0]

const listeners = new Set<Listener>()
const created: { identity: string; data: Record<string, string>; url: string }[] = []

/** A page opened with `?link={"newsId":"7","userId":"2"}` is an application opened by that link. */
export const deepLinks: DeepLinks = {
  latestParams: async () => {
    const link = new URLSearchParams(globalThis.location?.search).get('link')
    // The link's own values come last and win over the mark. Text that is not JSON rejects the
    // promise.
    return link ? { '+clicked_branch_link': true, ...JSON.parse(link) } : {}
  },
  watch: listener => {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
  async createLink(identity, data) {
    // Counts from 1, so each link gets a different address.
    const url = `https://invite.example.com/${created.length + 1}`
    created.push({ identity, data, url })
    return url
  },
}

/** Opens a link while the application runs. */
export const followLink = (params: LinkParams): void => {
  for (const listener of listeners) listener({ '+clicked_branch_link': true, ...params })
}

export const createdLinks = (): readonly (typeof created)[number][] => created
