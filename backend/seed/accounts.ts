import type { SignIn, User } from '../state.ts'

const account = (id: string, phone: string, more: Partial<User>): User => ({
  id,
  phone,
  first_name: '',
  last_name: '',
  country_code: 'US',
  getstream_token: `chat-token-${id}`,
  phone_verified: true,
  verified: true,
  is_support: false,
  identity_providers: [],
  interest_ids: [],
  ...more,
})

/** The people whom one signs in as, by the name of their ready token. */
const accounts = {
  owner: account('1', '+11111111111', { first_name: 'Emma', last_name: 'Lind' }),
  member: account('2', '+12222222222', { first_name: 'Daniel', last_name: 'Moreau' }),
  newcomer: account('3', '+13333333333', { verified: false }),
  blocked: account('4', '+14444444444', { first_name: 'Victor', last_name: 'Stone', is_banned: true }),
  support: account('5', '+15555555555', { first_name: 'Sofia', last_name: 'Novak', is_support: true }),
}

export const accountUsers: User[] = Object.values(accounts)

export const accountSignIns: SignIn[] = Object.entries(accounts).map(([name, { id }]) => ({
  access_token: `${name}-token`,
  refresh_token: `${name}-refresh-token`,
  user_id: id,
}))
