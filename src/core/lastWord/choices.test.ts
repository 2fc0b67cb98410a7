/*
 * Puts each change that the user makes by choice through the table of tryChanges. A row finds its
 * thing in a freshly started application, presses, and is then judged twice against the same from
 * and to: by what the server holds and, where the row can tell, by what the stores show. The ids
 * are picked once, when the module loads, while the backend is reset before every cell, so no row
 * may count on what another has done. These rows are not marked precious, so without WHOLE_TABLE
 * they meet the two brief columns alone.
 */
import { vi } from 'vitest'
import type { State } from '../../../backend/state.ts'
import type { ProfileEditForm } from '../../models/account/ProfileEditForm'
import type { Decision } from '../../models/chats/requestChatRules'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { strings } from '../../translations'
import { type Change, change, client, type Started, there, tryChanges } from './tableForTests'

/**
 * Loaded dynamically, after tableForTests has finished its own top-level await of the client,
 * because modules that read the backend's address need it to exist first.
 */
const { core } = await import('../operations/sentFormsForTests')
const { AppScreens } = await import('../AppScreens')
const { IdentityProviders } = await import('../../api/ServerTypes')
const { showCommentMenu } = await import('../../components/feed/comments/commentActions')
const { confirmDeletion } = await import('../../components/feed/postActions')
const { ProviderBinding } = await import('../../models/account/ProviderBinding')
const { CommentsController } = await import('../../models/feed/CommentsController')
const { getMemberMenuItems } = await import('../../models/spacePage/getMemberMenuItems')
const { MembersList } = await import('../../models/spacePage/MembersList')
const { StatusForm } = await import('../../models/spacePage/StatusForm')
const { CreateHighlightForm } = await import('../../models/stories/CreateHighlightForm')

const before = await client.state()
const isMine = ({ user_id }: { user_id?: string }) => user_id === '1'
const PLACE = there(before.spaces.find(({ name }) => name === 'Lantern Coffee')).id
const OWN_POST = there(before.posts.find(({ space_id }) => space_id === PLACE)).id
/**
 * A comment of user 1 that answers no other one. The post it stands under becomes OTHER_POST, so
 * the rows on likes, reposts and comments share one post.
 */
const COMMENT = there(before.comments.find(one => isMine(one) && !one.root_comment_id))
const OTHER_POST = COMMENT.content_id ?? ''
const STORIES = before.stories.filter(({ space_id }) => space_id === PLACE)
const communities = before.spaces.filter(({ type, user_id }) => type === 'community' && user_id !== '1')
const isMember = (id: string) => before.memberships.some(one => isMine(one) && one.space_id === id)
/**
 * A community of somebody else in which user 1 has no membership row of whatever status. The
 * joining rows start from undefined, and a pending or declined row would already break that.
 */
const strange = (access: string) =>
  there(communities.find(({ id, access_type }) => access_type === access && !isMember(id))).id
const OPEN = strange('public')
const CLOSED = strange('verified')
const JOINED = there(before.memberships.find(one => isMine(one) && one.role === 'member')).space_id
/**
 * Gives the id of the membership, not of the user. The member lists and the requests to join are
 * searched by that id below.
 */
const memberWho = (is: (one: State['memberships'][number]) => boolean) =>
  there(before.memberships.find(one => one.space_id === PLACE && is(one))).id

/**
 * Posts and comments are both looked up by content_id, so the one helper serves both rows on
 * likes.
 */
const likes = (state: State, id: string) =>
  state.likes.some(({ content_id, user_id }) => content_id === id && user_id === '1')
/**
 * Without a membership row the status is undefined, which is how the rows write "does not belong".
 */
const statusIn = (id: string) => (state: State) =>
  state.memberships.find(one => isMine(one) && one.space_id === id)?.status
const profileOf = ({ spaces }: State) => spaces.find(one => isMine(one) && one.type === 'self_employed')
const me = ({ users }: State) => users.find(({ id }) => id === '1')

const openSpace = async ({ app }: Started, id: string) => {
  const space = there(await app.getSpace(id))
  app.navigateToTab(AppScreens.Space, { spaceId: id }, id)
  return space
}
const openComment = async ({ app, model }: Started) => {
  const post = await app.getSinglePost(OTHER_POST)
  const ctrl = new CommentsController(model, post.id)
  await app.getEntityComments(post.id)
  // The list fills some time after the answer, and there() throws until the comment is in it,
  // which makes waitFor look again.
  const comment = await vi.waitFor(() => there(ctrl.list.get(String(COMMENT.comment_id))))
  return { post, ctrl, comment }
}

/**
 * Supplies everything but press and request. A row that needs a longer way to its start puts its
 * own find after the spread, and so replaces this one.
 */
const membership = (id: string, row: Pick<Change, 'from' | 'to'>) => ({
  ...row,
  find: (started: Started) => openSpace(started, id),
  held: statusIn(id),
  shown: (_: Started, space: Awaited<ReturnType<typeof openSpace>>) => space.membership.status,
})

/** From the menu of somebody who belongs to a community. */
const member = (id: string, title: string, row: Pick<Change, 'request' | 'from' | 'to'>) =>
  change({
    ...row,
    async find({ app, model }) {
      await app.getSpace(PLACE)
      const list = new MembersList(model, PLACE)
      await app.getSpaceMembers(list)
      return { list, somebody: there(list.get(id)) }
    },
    press(started, { list, somebody }) {
      // The items are built anew at each press, from the member as they are then. After the first
      // press has worked the item may be gone, and a second press then does nothing.
      const items = getMemberMenuItems(list, somebody)
      items.find(item => item.title === strings(title))?.onPress()
      started.confirm()
    },
    // Reads undefined once the row is gone, so the same check serves a demotion ('admin' to
    // 'member') and a removal ('member' to undefined).
    held: ({ memberships }) => memberships.find(one => one.id === id)?.role,
    shown: (_, { list }) => list.get(id)?.role,
  })

const asking = memberWho(({ status }) => status === 'processing')
const answer = (decide: 'onApprove' | 'onDecline') =>
  change({
    async find({ app, model }) {
      await app.getSpaceJoinRequests()
      return there(model.spaceJoinRequests.list.find(({ id }) => id === asking))
    },
    press: ({ model }, request) => model.spaceJoinRequests[decide](request),
    request: `PATCH ${core}/spaces/*/memberships/*`,
    // Asks just whether the request is still pending, so approving and declining both go from true
    // to false.
    held: ({ memberships }) => memberships.find(({ id }) => id === asking)?.status === 'processing',
    shown: ({ model }) => model.spaceJoinRequests.ids.includes(asking),
    from: true,
    to: false,
  })

const decision = (decided: Decision, path: string, { id, type }: { id: string; type: string }) =>
  change({
    async find({ app, open }) {
      app.openRequestChat(type, { channelId: id })
      const { ctrl } = open<{ ctrl: SpaceJoinController }>()
      // The chat opens before its channel has loaded. Deciding has to wait for both the channel
      // and hasAsked, with more patience than waitFor's usual second.
      await vi.waitFor(() => there(ctrl.channel && ctrl.hasAsked), 5000)
      return ctrl
    },
    press: ({ app }, ctrl) => app.decideRequest(ctrl, decided),
    request: `PATCH ${core}${path}`,
    // Archiving, approving and declining all end in a frozen chat. What tells them apart here is
    // the path of the request, which send waits for.
    held: ({ chats }) => chats.find(chat => chat.id === id)?.frozen,
    shown: (_, ctrl) => ctrl.channelData?.frozen,
    from: false,
    to: true,
    closes: 1,
  })
const chatOf = (type: string) => there(before.chats.find(chat => chat.type === type))

tryChanges({
  'the end of a post': change({
    find: ({ app }) => app.getSinglePost(OWN_POST),
    // The deletion only puts the question, and confirm() answers the one that is open. In the
    // other order nothing would be sent.
    press({ confirm }, item) {
      const backTo = { screen: AppScreens.Spaces }
      confirmDeletion({ item, backTo })
      confirm()
    },
    request: `DELETE ${core}/posts/*`,
    held: ({ posts }) => posts.some(({ id }) => id === OWN_POST),
    // Negated because tryCell compares held and shown with the same value: both are true before
    // and false after.
    shown: (_, post) => !post.isGone,
    from: true,
    to: false,
  }),
  'a repost': change({
    find: ({ app }) => app.getSinglePost(OTHER_POST),
    press: ({ app }, post) => app.makeRepost(post.id, PLACE),
    request: `POST ${core}/posts/*/repost`,
    // Counts instead of asking whether there is one, so a repost made twice gives 2 and fails
    // against 1. With no shown, the screen is not compared.
    held: ({ posts }) =>
      posts.filter(one => one.original_post_id === OTHER_POST && one.space_id === PLACE).length,
    from: 0,
    to: 1,
    isFound: true,
  }),
  'a like': change({
    find: ({ app }) => app.getSinglePost(OTHER_POST),
    // A second press after the answer would take the like back, so isToggle leaves that column
    // out. A second press while the first is still on its way is tried all the same, and must end
    // in a like.
    press: ({ app }, post) => app.setLike4Post(post),
    request: `POST ${core}/social/likes/like`,
    held: state => likes(state, OTHER_POST),
    shown: (_, post) => post.liked,
    from: false,
    to: true,
    isToggle: true,
  }),
  'a like of a comment': change({
    find: openComment,
    press: ({ app }, { comment }) => app.setEntityLike(comment),
    request: 'POST /services/social/v1/like',
    held: state => likes(state, String(COMMENT.comment_id)),
    shown: (_, { comment }) => comment.liked,
    from: false,
    to: true,
    isToggle: true,
  }),
  'the end of a comment': change({
    find: openComment,
    // showCommentMenu has to come first, since choose() looks in the menu drawn last and throws if
    // the row is missing.
    press({ choose, confirm }, { comment, ctrl }) {
      showCommentMenu(comment, ctrl)
      choose(strings('common.delete'))
      confirm()
    },
    request: 'POST /services/social/v1/remove-comment',
    // A deleted comment keeps its row and is only flagged, so the flag is read and not the absence
    // of the row.
    held: ({ comments }) => comments.find(one => one.comment_id === COMMENT.comment_id)?.is_deleted,
    shown: (_, { comment }) => comment.isDeleted,
    from: false,
    to: true,
  }),
  'a story': change({
    async find({ app, model }) {
      const space = there(await app.getSpace(PLACE))
      const form = model.editDrafts.take(`story of ${PLACE}`, CreateHighlightForm, space)
      const photo = { url: STORIES[0]?.media ?? '', filename: 'a.png', mime: 'image/png' }
      form.highlight.setMediaSelectorFile({ ...photo, width: 1, height: 1, size: 1 })
      // The preview is the screen that closes: 1 allows to go once the story is made.
      app.navigateToHighlightPreview(form)
      return form
    },
    press: (_, form) => form.onCreate(),
    request: `POST ${core}/spaces/*/stories`,
    // With two stories at the start exactly three are expected; a story sent twice would make
    // four.
    held: ({ stories }) => stories.filter(({ space_id }) => space_id === PLACE).length,
    from: STORIES.length,
    to: STORIES.length + 1,
    closes: 1,
    isFound: true,
  }),
  'the end of a story': change({
    async find({ app, model }) {
      await app.getHighlightsList()
      // The stories are fetched before the highlight is taken, because shown looks for the deleted
      // one among them.
      await app.getSpaceStories(PLACE)
      return there(model.highlightsList.get(PLACE))
    },
    // The rejection is handed to showRefusal here, as tryCell expects the user to have been told
    // something in every column that fails.
    press: ({ app }, highlight) => app.deleteStory(highlight, there(STORIES[0]).id).catch(app.showRefusal),
    request: `DELETE ${core}/spaces/*/stories/*`,
    held: ({ stories }) => stories.some(({ id }) => id === STORIES[0]?.id),
    shown: (_, { stories }) => stories.some(({ id }) => id === STORIES[0]?.id),
    from: true,
    to: false,
  }),

  'joining an open community': change({
    ...membership(OPEN, { from: undefined, to: 'accepted' }),
    // The same call as in the next row. What the community's access type makes of it differs:
    // 'accepted' for the public one, 'processing' for the verified one.
    press: ({ app }, space) => app.joinSpace(space),
    request: `POST ${core}/spaces/*/membership`,
  }),
  'a request to join': change({
    ...membership(CLOSED, { from: undefined, to: 'processing' }),
    press: ({ app }, space) => app.joinSpace(space),
    request: `POST ${core}/spaces/*/membership`,
  }),
  'taking a request to join back': change({
    ...membership(CLOSED, { from: 'processing', to: undefined }),
    async find(started) {
      const space = await openSpace(started, CLOSED)
      // Joining first makes the pending request that this row takes back. It goes out as a POST,
      // so send, which waits for a DELETE, cannot mistake it for the press.
      await started.app.joinSpace(space)
      return space
    },
    press({ app, confirm }, space) {
      app.askToCancelRequest(space)
      confirm()
    },
    request: `DELETE ${core}/spaces/*/membership`,
  }),
  'leaving a community': change({
    ...membership(JOINED, { from: 'accepted', to: undefined }),
    press({ app, confirm }, space) {
      app.askToLeaveSpace(space, true)
      confirm()
    },
    request: `DELETE ${core}/spaces/*/membership`,
  }),
  'following a space': change({
    async find(started) {
      await started.app.getAllMySpaces()
      const space = await openSpace(started, OPEN)
      // One space follows another here: PLACE is to follow OPEN. It has to be in the list
      // beforehand, since shown asks for it there.
      space.followedByViewer?.addFromApi({ id: PLACE })
      return space
    },
    press: ({ app }, space) => app.followOrUnfollowSpace(space),
    request: `PATCH ${core}/spaces/*/follow`,
    held: ({ follows }) => follows.some(one => one.space_id === OPEN && one.follower_space_id === PLACE),
    // Before the press PLACE is in the list and also in list4Subscribe, which gives false. Once it
    // follows, it has left list4Subscribe and the result is true. A missing list gives undefined
    // and fails the row at its start.
    shown: (_, { followedByViewer: list }) => list?.has(PLACE) && !list.list4Subscribe.includes(PLACE),
    from: false,
    to: true,
  }),
  'the end of a community': change({
    async find(started) {
      const space = await openSpace(started, PLACE)
      // Opens the editor above the space, so two screens belong to the community and may close
      // with it.
      started.app.navigateToEditSpaceScreen(space, true)
      return space
    },
    press({ app, confirm }, { id }) {
      app.askToDeleteSpace(id, true)
      confirm()
    },
    request: `DELETE ${core}/spaces/*`,
    // A space that is flagged and one whose row is gone both count as deleted.
    held: ({ spaces }) => spaces.some(({ id, deleted }) => id === PLACE && !deleted),
    shown: (_, space) => !space.deleted,
    from: true,
    to: false,
    closes: 2,
  }),
  'the status of a community': change({
    async find(started) {
      const space = await openSpace(started, PLACE)
      const form = started.model.editDrafts.take(`status of ${PLACE}`, StatusForm, space)
      // Filled in while finding, so that the press does nothing but save.
      form.field.setValue('Open late')
      return form
    },
    press: (_, form) => form.save(),
    request: `PATCH ${core}/spaces/*`,
    held: ({ spaces }) => spaces.find(({ id }) => id === PLACE)?.status === 'Open late',
    shown: (_, { space }) => space.status === 'Open late',
    from: false,
    to: true,
  }),
  'the fall of an administrator': member(
    memberWho(({ role }) => role === 'admin'),
    'space.admin.displace',
    { request: `PATCH ${core}/spaces/*/memberships/*`, from: 'admin', to: 'member' },
  ),
  'the removal of a member': member(
    memberWho(({ role, status }) => role === 'member' && status === 'accepted'),
    'space.member.delete',
    { request: `DELETE ${core}/spaces/*/memberships/*`, from: 'member', to: undefined },
  ),
  'letting somebody in': answer('onApprove'),
  'keeping somebody out': answer('onDecline'),
  'a letter for the archive': decision('archive', '/getstream_channels/*/freeze', chatOf('space_admins')),
  'a new ambassador': decision(
    'approve',
    '/brand_ambassador_requests/*/accept',
    chatOf('brand_ambassador_request'),
  ),
  'no new ambassador': decision(
    'decline',
    '/brand_ambassador_requests/*/reject',
    chatOf('brand_ambassador_request'),
  ),

  'a public profile': change({
    // The row has to start from a hidden profile, so the server's copy is changed first. The whole
    // list is sent back with one space altered.
    async find({ app, model }) {
      const { spaces } = await client.state()
      const { profileSpaceId } = model.profile
      const hide = (space: (typeof spaces)[number]) =>
        space.id === profileSpaceId ? { ...space, is_public: false } : space
      await client.setState({ spaces: spaces.map(hide) })
      // The application loaded its profile at the start and would still show the old value without
      // this.
      await app.getSpace(profileSpaceId)
    },
    press: ({ app }) => app.onMakePublicProfile(),
    request: `PATCH ${core}/spaces/*`,
    held: state => profileOf(state)?.is_public,
    shown: ({ model }) => model.profile.isPublic,
    from: false,
    to: true,
  }),
  'a place on the map': change({
    find: async () => undefined,
    press: ({ app }) => app.onMakeProfilePublicAlways(),
    request: `PATCH ${core}/spaces/*`,
    held: state => profileOf(state)?.enabled,
    shown: ({ model }) => model.profile.isVisibleInMap,
    from: false,
    to: true,
  }),
  'another phone number': change({
    async find({ app, open }) {
      app.navigateToProfileSettings()
      const { form } = open<{ form: ProfileEditForm }>()
      await vi.waitFor(() => there(!form.loading), 5000)
      const { phone } = form
      phone.newPhoneField.setValue('+12025550177')
      // Asking for the code belongs to the preparation, so the request that the table holds up or
      // loses is the one that verifies it.
      await phone.onBindPhone()
      return phone
    },
    press(_, phone) {
      // Emptied first, so that a second press enters the code anew instead of setting the value
      // already there.
      phone.setPhoneConfirmCode('')
      phone.setPhoneConfirmCode(before.settings.otp_code)
    },
    request: `POST ${core}/users/me/verify_phone`,
    held: state => me(state)?.phone === '+12025550177',
    shown: ({ model }) => model.profile.phone === '+12025550177',
    // A refusal is written under the field for the code. While that is empty, tryCell reads the
    // general message instead.
    says: ({ phoneConfirmCodeField }) => phoneConfirmCodeField.error,
    from: false,
    to: true,
  }),
  'another way to sign in': change({
    find: async () => new ProviderBinding(),
    press: (_, binding) => binding.bind(IdentityProviders.Google),
    request: `POST ${core}/users/me/identity_providers`,
    held: state => Boolean(me(state)?.identities?.length),
    shown: ({ model }) => model.profile.hasIdentityProvider,
    from: false,
    to: true,
  }),
  'the end of an account': change({
    find: async () => undefined,
    // isEnd spares this row the check that the other form and its sheet are still there, and adds
    // a pause of 240 milliseconds, so that a late answer cannot sign out the next cell.
    press: ({ app }) => app.deleteProfile(),
    request: `DELETE ${core}/users/me`,
    held: state => Boolean(me(state)?.deleted),
    shown: ({ model }) => !model.session.isAuthorized,
    from: false,
    to: true,
    isEnd: true,
  }),
})
