import { joinTexts } from '../Texts'
import { account } from './account'
import { advertising } from './advertising'
import { chats } from './chats'
import { common } from './common'
import { complaints } from './complaints'
import { feed } from './feed'
import { interests } from './interests'
import { onboarding } from './onboarding'
import { profile } from './profile'
import { spaces } from './spaces'

/** English, the reference: every other language has the same keys, and no others. */
export const en = joinTexts(
  common,
  account,
  profile,
  complaints,
  interests,
  spaces,
  feed,
  chats,
  advertising,
  onboarding,
)
