/*
 * Defines the fixed accounts for signing in, one for each situation: owner, ordinary member,
 * unverified newcomer, banned user and support. The user helper fills in common values, and the
 * sign-ins are derived from the same list, so an account added here gets its tokens by itself.
 */
import type { SignIn, User } from '../state.ts'
import type { Person } from './texts/people.ts'

export interface Account {
  /** The ready access token is this name followed by "-token". */
  name: string
  user: User
  /** What the profile's space says; without it there is none. */
  profile?: Pick<Person, 'person' | 'alias' | 'trade' | 'about'>
}

/**
 * The id is padded to two digits to form the phone: id 1 gives +12025550101. The given fields are
 * spread last and win over the defaults, which is how the newcomer becomes unverified.
 */
const user = (id: string, more: Partial<User>): User => ({
  id,
  phone: `+120255501${id.padStart(2, '0')}`,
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

/** The people whom one signs in as. */
export const accounts: Account[] = [
  {
    name: 'owner',
    user: user('1', {
      first_name: 'Emma',
      last_name: 'Lind',
      birthdate: '1991-04-12',
      interest_ids: ['100', '104', '401', '503'],
    }),
    profile: {
      person: 'woman',
      alias: 'emma.lind',
      trade: 'Baker',
      about: 'Bread, books and the long way home along the river.',
    },
  },
  {
    name: 'member',
    user: user('2', { first_name: 'Daniel', last_name: 'Moreau', interest_ids: ['101', '502'] }),
    profile: {
      person: 'man',
      alias: 'daniel.moreau',
      trade: 'Teacher',
      about: 'History by day, bad jazz by night.',
    },
  },
  { name: 'newcomer', user: user('3', { verified: false }) },
  {
    name: 'blocked',
    user: user('4', { first_name: 'Victor', last_name: 'Stone', is_banned: true }),
    profile: { person: 'man', alias: 'victor.stone', trade: 'Salesman', about: 'Great offers, every day.' },
  },
  {
    name: 'support',
    user: user('5', { first_name: 'Sofia', last_name: 'Novak', is_support: true }),
    profile: {
      person: 'woman',
      alias: 'sofia.novak',
      trade: 'Support',
      about: 'I help when the app does not.',
    },
  },
]

/**
 * Tokens are built from the account's name, so "owner" signs in with owner-token and refreshes
 * with owner-refresh-token. Names must differ, or two accounts would share a token.
 */
export const accountSignIns: SignIn[] = accounts.map(({ name, user: { id } }) => ({
  access_token: `${name}-token`,
  refresh_token: `${name}-refresh-token`,
  user_id: id,
}))
