import branch from 'react-native-branch'
import { BRANCH_KEY } from '../../core/config'
import type { DeepLinks } from './types'

const hasAccount = BRANCH_KEY !== ''

/** Without a key, as in development, the service does not exist, and a phone would crash on asking it. */
export const deepLinks: DeepLinks = {
  latestParams: async () => (hasAccount ? branch.getLatestReferringParams() : {}),
  watch: listener =>
    hasAccount ? branch.subscribe(({ params, error }) => listener(params, error ?? undefined)) : () => {},
  async createLink(identity, data) {
    if (!hasAccount) throw new Error('This build has no service for invitation links')
    const content = await branch.createBranchUniversalObject(identity, {
      contentMetadata: { customMetadata: data },
    })
    return (await content.generateShortUrl({}, {})).url
  },
}
