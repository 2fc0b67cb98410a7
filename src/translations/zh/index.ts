import type { Texts } from '../Texts'
import { account } from './account'
import { advertising } from './advertising'
import { chats } from './chats'
import { common } from './common'
import { complaints } from './complaints'
import { feed } from './feed'
import { onboarding } from './onboarding'
import { profile } from './profile'
import { spaces } from './spaces'

/** Chinese, in part: most texts are still English, a few Russian. One that is missing here shows in English. */
export const zh: Texts = {
  ...common,
  ...account,
  ...profile,
  ...complaints,
  ...spaces,
  ...feed,
  ...chats,
  ...advertising,
  ...onboarding,
}
