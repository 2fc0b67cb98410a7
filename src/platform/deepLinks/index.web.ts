import type { DeepLinks, LinkParams } from './types'

type Listener = Parameters<DeepLinks['watch']>[0]

const listeners = new Set<Listener>()
const created: { identity: string; data: Record<string, string>; url: string }[] = []

export const deepLinks: DeepLinks = {
  latestParams: async () => ({}),
  watch: listener => {
    listeners.add(listener)
    return () => listeners.delete(listener)
  },
  async createLink(identity, data) {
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
