import branch from 'react-native-branch'
import type { DeepLinks } from './types'

export const deepLinks: DeepLinks = {
  latestParams: () => branch.getLatestReferringParams(),
  watch: listener => branch.subscribe(({ params, error }) => listener(params, error ?? undefined)),
  async createLink(identity, data) {
    const content = await branch.createBranchUniversalObject(identity, {
      contentMetadata: { customMetadata: data },
    })
    return (await content.generateShortUrl({}, {})).url
  },
}
