/*
 * Tries the requests of the table one by one against a started client and checks that each answer
 * survives its decoder. The seeded state is read once into `town`, and `uses` turns it into
 * parameters, often by making further calls that create the record a request needs. Those helpers
 * share the client's session, so the order in which they switch users matters: the request under
 * test goes out as whoever was set last. The client is reset before every test.
 */
import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest'
import type { State } from '../../../backend/state.ts'
import { centre } from '../../../backend/town/plan.ts'
import { startClient } from '../clientForTests'
import { nothing } from '../request'
import type { Wire } from '../ServerTypes'
import { type Requests, requests } from '.'

let client: Awaited<ReturnType<typeof startClient>>
let api: typeof client.api
let town: Town

beforeAll(async () => {
  client = await startClient()
  api = client.api
  // Taken a single time, so the ids in it hold for later tests only as long as a reset brings the
  // same seeded records back.
  town = look(await client.state())
})
// Uses delete the profile, remove spaces and switch the signed-in user; without a reset the
// outcome of one test would depend on those before it.
beforeEach(() => client.reset())
afterAll(() => client.stop())

const phone = '+11111111111'
/**
 * Taken from the town's own plan, so that searches by location look where the seeded records are.
 */
const place = { lat: centre.lat, lng: centre.lng }
const picture = { uri: 'data:image/png;base64,iVBORw0KGgo=', type: 'image/png', name: 'me.png' }
/**
 * Carries the same content as `picture`; only the type and the name make it a video.
 */
const film = { uri: 'data:video/mp4;base64,iVBORw0KGgo=', type: 'video/mp4', name: 'me.mp4' }

/**
 * Writes the token straight into the session without signing in. It stays in force for all
 * following calls until it is changed again, so a helper that needs the owner afterwards must
 * switch back itself.
 */
const actAs = (who: 'owner' | 'member' | 'support') => {
  client.app.model.session.accessToken = `${who}-token`
}

/**
 * Finds the first fitting record, or stops with a message of its own. A missing seed thus shows up
 * here instead of as an undefined id inside some request.
 */
const one = <T>(records: T[], fits: (record: T) => unknown): T => {
  const found = records.find(fits)
  if (!found) throw new Error('The seeded town has nothing to try this request on')
  return found
}

/** What the owner of the seeded town can point to. */
const look = (state: State) => {
  // The owner is whoever the seeded sign-in with `owner-token` belongs to, the same token that
  // `actAs('owner')` sets.
  const me = one(state.users, ({ id }) =>
    state.sign_ins.some(known => known.access_token === 'owner-token' && known.user_id === id),
  )
  // Ownership runs through the space: the record's space is looked up and its user compared. A
  // record whose space is not in the state throws instead of counting as foreign.
  const isMine = ({ space_id }: { space_id?: string }) =>
    one(state.spaces, ({ id }) => id === space_id).user_id === me.id
  const communities = state.spaces.filter(
    ({ type, is_banned, deleted }) => type === 'community' && !is_banned && !deleted,
  )
  // A membership of whatever status counts, so a request to join that is still open also rules a
  // space out as `foreign`.
  const knows = (id: string) =>
    state.memberships.some(({ space_id, user_id }) => space_id === id && user_id === me.id)
  // The whole state stays reachable beside the picks. `foreign` is a community of somebody else
  // that the owner has no membership in, which leaves room for joining it.
  return {
    ...state,
    me,
    isMine,
    profile: me.profile_space_id ?? '',
    own: one(communities, ({ user_id }) => user_id === me.id).id,
    foreign: one(communities, ({ id, user_id }) => user_id !== me.id && !knows(id)).id,
    post: one(state.posts, isMine),
  }
}
type Town = ReturnType<typeof look>
/**
 * The single argument of a request's `prepare`, or undefined for a request that takes none.
 */
type Params<K extends keyof Requests> = Parameters<Requests[K]['prepare']>[0]

/**
 * Asks for a real code first, because its uuid has to be known to the backend; the password is the
 * fixed one used throughout these tests.
 */
const newCode = async (login = phone) => {
  const { uuid = '' } = await api.call('requestOtp', { login })
  return { uuid, password: '1234' }
}
const newPost = {
  description: 'Fresh bread',
  attachment_ids: [],
  mentions: [],
  data: { date: '2027-01-01', type: 'posts' },
}
const newSpace: Wire.Space4Export = {
  name: 'Bakery',
  type: 'community',
  access_type: 'verified',
  address: 'Main street',
  alias: 'bakery',
  enabled: true,
  avatar: picture.uri,
  tabs: [{ type: 'posts' }],
  ...place,
}
const newComment = ({ profile, post }: Town) =>
  ({ space_id: profile, content_id: post.id, content_type: 'post', comment: 'Lovely' }) as const
/**
 * Sending does not give the id used here, so the comments are read again and the last one is taken
 * as the one just sent. With no comments the id falls back to 0.
 */
const sentComment = async (town: Town): Promise<number> => {
  await api.call('sendComment', newComment(town))
  const { comments = [] } = await api.call('getEntityComments', { entityId: town.post.id })
  return comments.at(-1)?.comment_id ?? 0
}
/**
 * The owner files the request and support then answers it, so the session is left with support for
 * the accept or reject under test. The id comes from the backend state, where the newest request
 * stands last.
 */
const ambassadorRequest = async ({ brands, own }: Town) => {
  const brand_id = brands.at(-1)?.id ?? ''
  await api.call('createBrandAmbassadorRequest', { brand_id, space_id: own })
  actAs('support')
  return { id: (await client.state()).ambassador_requests.at(-1)?.id ?? '' }
}
/**
 * Unlike `ambassadorRequest`, this takes the id directly from the answer. It also leaves support
 * signed in for the decision that follows.
 */
const brandRequest = async ({ own }: Town) => {
  const { id } = await api.call('createBrand', { id: own })
  actAs('support')
  return { id }
}
/**
 * Uploads the picture first, since `mediaFileIds` must name a file that the backend already holds.
 */
const advertised = async ({ own }: Town) => {
  const { id } = await api.call('uploadMedia4Advertising', { attachment: picture })
  return {
    name: 'Bread',
    description: 'Today',
    lifetime: 86_400,
    radius: 1000,
    mediaFileIds: [id],
    spaceId: own,
    useLevelDiscount: true,
    ...place,
  }
}
/**
 * The answer to `createAdsStory` is optional, hence the fallback to an empty id.
 */
const ownAd = async (town: Town) => ({
  id: (await api.call('createAdsStory', await advertised(town)))?.id ?? '',
})
/**
 * A reel is addressed by the id of its space, so the owner's space serves as `reel_id` too; the
 * last story in it is taken as the new one.
 */
const ownStory = async ({ own }: Town) => {
  await api.call('createSpaceHighlight', { space_id: own, media: picture })
  const { stories = [] } = await api.call('getStories', { reel_id: own })
  return { space_id: own, story_id: stories.at(-1)?.id ?? '' }
}
/**
 * The member asks to join and the owner gets the session back, because the update or removal under
 * test is the owner's to make.
 */
const joining = async ({ own }: Town) => {
  actAs('member')
  const membership = await api.call('joinSpace', { id: own })
  actAs('owner')
  return { spaceId: own, id: membership?.id ?? '' }
}

/**
 * Picks another user who has a phone number, so that at least one contact can match; an empty
 * answer would fail the test.
 */
const phoneBook = ({ users, me }: Town) => {
  const known = one(users, ({ id, phone }) => id !== me.id && phone)
  const names = { firstName: 'Dan', lastName: '' }
  return {
    country: 'US',
    contacts: [{ recordId: '9', ...names, phoneNumbers: [known.phone ?? ''], emailAddresses: [] }],
  }
}

/** One sensible use of every request. */
const uses: { [K in keyof Requests]: (town: Town) => Params<K> | Promise<Params<K>> } = {
  requestOtp: () => ({ login: phone }),
  resendOtp: () => newCode(),
  checkOtp: () => newCode(),
  signInWithSocial: () => ({ provider: 'google', accessToken: 'somebody' }),
  getSystemSettings: () => undefined,
  getProfile: () => undefined,
  updateUser: ({ profile }) => ({
    first_name: 'Emma',
    last_name: 'Lind',
    profile_space_id: profile,
    avatar: picture.uri,
  }),
  deleteProfile: () => undefined,
  getUserState: () => undefined,
  getUsersById: ({ users }) => ({ userIds: users.slice(0, 2).map(({ id }) => id) }),
  updateUserLocation: () => ({ latitude: place.lat, longitude: place.lng }),
  verifyUser: () => undefined,
  verifyPhone: () => newCode('+19999999999'),
  bindIdentityProvider: () => ({ provider: 'google', token: 'somebody' }),
  getUserCash: () => undefined,
  getInterestGroups: () => undefined,
  updateFcmRegistration: () => ({ fcmToken: 'here' }),
  updateDevice: () => ({
    udid: 'd',
    platform: 'ios',
    environment: 'DEVELOPMENT',
    firebaseToken: 'here',
    voipToken: null,
  }),
  deleteDevice: () => ({ udid: 'd' }),
  sendCallNotification: ({ users }) => ({
    userIds: users.slice(1, 2).map(({ id }) => id),
    callInfo: { uuid: 'c', handle: 'Emma Lind', initiatorId: 1, opponentIds: [2], callType: 'AUDIO' },
  }),
  getReferralCode: () => undefined,
  getReferralStatistics: () => undefined,
  sendReferralOnStartApp: async () => ({ code: (await api.call('getReferralCode')).code ?? '' }),
  sendReferralAfterLogin: async () => ({ code: (await api.call('getReferralCode')).code ?? '' }),
  saveUserContacts: phoneBook,
  // Saves the phone book first so there are contacts to read. It returns nothing, as the request
  // itself takes no parameters.
  getUserContacts: async town => {
    await api.call('saveUserContacts', phoneBook(town))
  },
  checkUpdates: () => ({ version: '1.0.0.1', platform: 'ios' }),
  createSupportRequest: () => ({ message: 'Help', images: [picture] }),
  sendLogs: () => ({ logs: [{ name: 'Start' }] }),

  getSpace: ({ foreign }) => ({ id: foreign }),
  getPublicSpace: ({ foreign }) => ({ id: foreign }),
  getSpaces: () => ({ type: 'community', ...place, limit: 5 }),
  searchSpaces: ({ spaces }) => ({ query: spaces[0]?.name }),
  getInterestingSpaces: () => ({ ...place, type: 'community' }),
  getWorldDiscoverSpaces: () => ({ type: 'self_employed' }),
  getSpacesBySection: () => ({ section: 'owner' }),
  getMySpaces: () => undefined,
  createSpace: () => newSpace,
  updateSpace: ({ own }) => ({ id: own, space: { status: 'Open', cover: picture.uri } }),
  updateSpaceEnabled: ({ profile }) => ({
    id: profile,
    space: { enabled: true },
    location: { defined: true, latitude: place.lat, longitude: place.lng },
  }),
  deleteSpace: ({ own }) => ({ id: own }),
  addToFavorites: ({ foreign }) => ({ id: foreign }),
  removeFromFavorites: ({ foreign }) => ({ id: foreign }),
  joinSpace: ({ foreign }) => ({ id: foreign }),
  // Joins first, because the owner has no membership in `foreign` to give up.
  leaveSpace: async ({ foreign }) => {
    await api.call('joinSpace', { id: foreign })
    return { id: foreign }
  },
  getSpaceMembers: ({ own }) => ({ spaceId: own }),
  updateMembership: async town => ({
    ...(await joining(town)),
    membership: { user_id: town.me.id, status: 'accepted', role: 'admin' },
  }),
  removeMembership: joining,
  getSpaceJoinRequests: () => undefined,
  // Subscribers and follows are the two ends of one record: the followed space has a subscriber,
  // and `follower_space_id` below has a follow.
  getSpaceSubscribers: ({ follows }) => ({ spaceId: follows[0]?.space_id ?? '' }),
  getSpaceFollows: ({ follows }) => ({ spaceId: follows[0]?.follower_space_id ?? '' }),
  followSpace: ({ foreign, own }) => ({ spaceId: foreign, ids: [own] }),
  unFollowSpace: ({ foreign, own }) => ({ spaceId: foreign, ids: [own] }),
  joinSpaceChat: ({ foreign }) => ({ id: foreign }),
  createMessage: ({ foreign }) => ({ spaceId: foreign, chatId: '1', message: 'Hello' }),
  createTab: ({ own }) => ({ spaceId: own, data: { type: 'posts', visible: true } }),
  updateTab: ({ tabs, isMine }) => ({ id: one(tabs, isMine).id, data: { type: 'posts', visible: false } }),
  getCategories: () => undefined,
  getBrands: () => undefined,
  createBrand: ({ own }) => ({ id: own }),
  acceptBrand: brandRequest,
  rejectBrand: brandRequest,
  createBrandAmbassadorRequest: ({ brands, own }) => ({ brand_id: brands.at(-1)?.id ?? '', space_id: own }),
  acceptBrandAmbassadorRequest: ambassadorRequest,
  rejectBrandAmbassadorRequest: ambassadorRequest,
  createSpaceAdministrationRequest: ({ foreign }) => ({ id: foreign }),
  // Opens the channel first and passes on the channel's id, since the freeze is addressed to it
  // and not to the space.
  archiveSpaceAdministrationRequest: async ({ foreign }) => {
    const { getstream_channel_id = '' } = await api.call('createSpaceAdministrationRequest', { id: foreign })
    return { id: getstream_channel_id }
  },
  getUserComplaints: () => undefined,
  createComplaint: ({ foreign }) => ({ type: 'spam', space_id: foreign }),
  setComplaintViewed: async ({ foreign }) => ({
    complaintId: (await api.call('createComplaint', { type: 'spam', space_id: foreign }))?.id ?? '',
  }),

  createPost: ({ own }) => ({ post: newPost, spaceId: own }),
  updatePost: ({ post }) => ({ post: { ...newPost, id: post.id } }),
  deletePost: ({ post }) => ({ id: post.id }),
  // Reposts somebody else's post into the owner's space.
  createRepost: ({ posts, isMine, own }) => ({ postId: one(posts, post => !isMine(post)).id, spaceId: own }),
  createPostAttachment: () => ({ attachment: picture, timestamp: 1 }),
  updatePostAttachment: async () => ({
    id: (await api.call('createPostAttachment', { attachment: picture, timestamp: 1 })).id,
    attachment: picture,
  }),
  deletePostAttachment: async () => ({
    id: (await api.call('createPostAttachment', { attachment: picture, timestamp: 1 })).id,
  }),
  getMainNews: () => ({ page: 2, limit: 5 }),
  getInterestingList: () => ({ ...place, limit: 5 }),
  getWorldInterestingList: () => ({ ...place, limit: 5 }),
  getInterestingTodayList: () => ({ ...place, limit: 5 }),
  getSpaceNews: ({ post }) => ({ spaceId: post.space_id }),
  getPost: ({ post }) => ({ postId: post.id }),
  getEntitySocialStatus: ({ post }) => ({ entityId: post.id }),
  getEntityComments: ({ comments }) => ({ entityId: comments[0]?.content_id ?? '' }),
  getEntityCommentedUsers: ({ comments }) => ({ entityId: comments[0]?.content_id ?? '' }),
  sendComment: newComment,
  updateComment: async town => ({ comment: 'Lovelier', comment_id: await sentComment(town) }),
  removeComment: async town => ({
    comment_id: await sentComment(town),
    content_type: 'post',
    content_id: town.post.id,
  }),
  // Sends the opposite of the present state: if the owner already likes the post, `liked` is
  // false, so the request always asks for a change.
  setEntityLike: ({ post, likes, me }) => ({
    content_type: 'post',
    content_id: post.id,
    liked: !likes.some(({ content_id, user_id }) => content_id === post.id && user_id === me.id),
  }),
  setLike: ({ post }) => ({ post_id: post.id, liked: true }),
  // Starts from the posts, not from the first like, because a like's `content_id` need not belong
  // to a post.
  getLikedUsers: ({ likes, posts }) => ({
    postId: one(posts, ({ id }) => likes.some(({ content_id }) => content_id === id)).id,
  }),
  getHighlightsList: () => undefined,
  getStories: ({ stories }) => ({ reel_id: stories[0]?.space_id ?? '' }),
  createSpaceHighlight: ({ own }) => ({ space_id: own, media: picture }),
  deleteStory: ownStory,
  markStoryAsViewed: ownStory,
  getMentionSuggestions: ({ spaces }) => ({ keyword: spaces[0]?.name ?? '' }),

  getAdvertisingStories: () => ({ ...place, radius: 5_000_000 }),
  getMyAdvertisingList: () => undefined,
  getAdvertisingStory: ownAd,
  archiveAdvertising: ownAd,
  uploadMedia4Advertising: () => ({ attachment: picture }),
  // Uploads the film, not the picture, as the preview is taken from a video.
  getVideoPreview4Advertising: async () => ({
    mediaFileId: (await api.call('uploadMedia4Advertising', { attachment: film })).id,
  }),
  getAdvertisingPrice: () => ({ lifetime: 86_400, radius: 1000 }),
  createAdsStory: advertised,
  setAdvertisingViewed: ownAd,
  getAdvertisingViewed: ({ ad_views }) => ({ id: ad_views[0]?.content_id ?? '' }),
  getUserCash4Ads: () => undefined,
  // The account's id comes from `getUserCash` and is made a string for the path.
  getTransactions: async () => ({ id: String((await api.call('getUserCash')).id) }),
  getAvailableGateways: () => undefined,
  getPaymentPackages: () => undefined,
  createNewPayment: ({ payment_packages }) => ({ paymentPackageId: payment_packages[0]?.id ?? '' }),
}

/** An empty list would prove nothing about its records. */
const holdsSomething = (answer: object): boolean =>
  Object.keys('page' in answer && 'data' in answer ? (answer.data as unknown[]) : answer).length > 0

// The cast lets one body serve all names: TypeScript checks the call as if each were `getSpace`,
// while at run time every name brings its own parameters. As `uses` is typed over all keys of
// `Requests`, a request added without a use fails the type check.
test.each(Object.keys(uses) as 'getSpace'[])('%s is understood on both sides', async name => {
  const params = await uses[name](town)
  const answer: unknown = await api.call(name, params)
  // Compares the decoder by identity, so only requests declared with `nothing` itself may answer
  // undefined. All others must bring something, those with an `optional` answer included.
  if ((requests[name].decode as unknown) === nothing) expect(answer).toBeUndefined()
  else expect(answer).toSatisfy(holdsSomething)
})
