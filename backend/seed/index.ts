import type { State } from '../state.ts'
import { accountSignIns, accountUsers } from './accounts.ts'
import { interestGroups } from './interests.ts'

/** The state with which the backend starts; always the same, but for times, which count from now. */
export const seed = (): State =>
  structuredClone<State>({
    settings: {
      otp_code: '1234',
      otp_method: 'sms',
      otp_captcha_required: false,
      otp_limit: 20,
      update: 'none',
    },
    users: accountUsers,
    sign_ins: accountSignIns,
    codes: [],
    devices: [],
    fcm_registrations: [],
    interest_groups: interestGroups,
  })
