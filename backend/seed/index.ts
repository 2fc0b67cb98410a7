/*
 * Puts together the whole starting state by calling the other seed modules in a fixed order. One
 * Chance with a fixed seed makes the town first, then the posts, and is then handed on through
 * members, talk, stories and advertising. Each draw moves the same sequence on, so adding,
 * removing or moving one changes what comes after it. Posts come before complaints and talk, which
 * refer to them, and chats come last, because they work on the finished state.
 */
import type { State } from '../state.ts'
import { accountSignIns } from './accounts.ts'
import { advertise } from './advertising.ts'
import { Chance } from './chance.ts'
import { converse } from './chats.ts'
import { complain } from './complaints.ts'
import { interestGroups } from './interests.ts'
import { follow, join } from './members.ts'
import { publish } from './posts.ts'
import { ask } from './requests.ts'
import { tell } from './stories.ts'
import { Townsfolk } from './Townsfolk.ts'
import { talk } from './talk.ts'

/** The state with which the backend starts; always the same, but for times, which count from now. */
export const seed = (): State => {
  const chance = new Chance(2027)
  const town = new Townsfolk(chance)
  const { users, spaces, tabs, categories, brands } = town
  const { posts, attachments } = publish(chance, town)
  // Properties are evaluated from top to bottom, so their order here is also the order of the
  // draws: join, follow, talk, tell, advertise. The calls to ask and complain take no chance and
  // can move without changing the others. Module constants are cloned, so that changes to a
  // running state don't reach the next seed.
  const state: State = {
    settings: {
      otp_code: '1234',
      otp_method: 'sms',
      otp_captcha_required: false,
      otp_limit: 20,
      update: 'none',
    },
    sign_ins: structuredClone(accountSignIns),
    codes: [],
    devices: [],
    fcm_registrations: [],
    interest_groups: structuredClone(interestGroups),
    contacts: [],
    referrals: [{ user_id: '1', code: 'EMMA2027', installed: 12, registered: 7, communityCreated: 2 }],
    support_requests: [],
    call_notifications: [],
    logs: [],
    messages: [],
    web_messages: [],
    chats: [],
    chat_messages: [],
    chat_devices: [],
    users,
    spaces,
    tabs,
    categories,
    brands,
    memberships: join(chance, town),
    follows: follow(chance, town),
    favorites: [],
    ...ask(town),
    posts,
    attachments,
    complaints: complain(town, posts),
    ...talk(chance, town, posts),
    ...tell(chance, town),
    ...advertise(chance, town),
  }
  // The result of this call is not used, so what it contributes has to be written into the state
  // it is given.
  converse(state)
  return state
}
