/*
 * Opens conversations and carries out what the pages of the web chat ask for. A page's message
 * comes in as JSON text at `processWebViewMessage`, which checks its shape, looks its type up in a
 * table and lets the entry found there act on the application. The ways to a chat with a person or
 * a space all end in `navigateToChannel`; where a space has to be joined or a direct channel
 * created first, that request goes ahead of it. Failures of those requests are shown to the user,
 * not passed over.
 */
import { record, text } from '../../api/records/shape'
import { ChannelController } from '../../models/chats/ChannelController'
import { GetStreamChannelType } from '../../models/chats/chatKinds'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { checkUrlAndOpen } from '../../utils/links'
import { parseJson } from '../../utils/parseJson'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { entryId } from '../navigationRules'
import { operations } from './operations'

/**
 * Both the check of incoming messages and the type `Member` come from this object, so a field
 * added here reaches both. `processWebViewMessage` must then also take it out of the message and
 * hand it on.
 */
const members = { text, spaceId: text, mime: text }
const WebViewMessage = record({ ...members, type: text })

type Member = keyof typeof members

interface Wish {
  /** Without these nothing happens. */
  needs?: Member[]
  /**
   * `message` has every member as a string, and what the page left out is ''. An entry that can't
   * work with '' has to list that member in `needs`.
   */
  grant(app: Application, message: Record<Member, string>): unknown
}

/** What the pages of the web chat may ask for. */
const wishes: Record<string, Wish> = {
  copy: { needs: ['text'], grant: (app, message) => app.copyChatMessage(message.text) },
  open: { needs: ['text'], grant: (_app, message) => checkUrlAndOpen(message.text) },
  navigate: { needs: ['spaceId'], grant: (app, { spaceId }) => app.navigateToSpaceScreen(spaceId) },
  mute: { needs: ['text'], grant: (app, message) => app.showMuted(message.text, true) },
  unmute: { needs: ['text'], grant: (app, message) => app.showMuted(message.text, false) },
  media: {
    grant: app =>
      app.showMediaInfoModal(
        () => {},
        [strings('attach.description'), { icon: 'warning', title: strings('attached.cannot') }],
        { title: strings('attachments.guide'), textButton: strings('common.got_it') },
      ),
  },
  contacts: { grant: app => app.navigateToContactsScreen() },
  calls: { grant: app => app.navigateToCallHistoryScreen() },
  mediaActions: {
    needs: ['text', 'mime'],
    // With an empty `mime` no menu opens, even if `text` is there.
    grant: (app, message) => app.showPictureMenu(message.text, message.mime),
  },
  call: { needs: ['spaceId'], grant: (app, { spaceId }) => app.callSpaceOfWebChat(spaceId) },
}

/** Conversations with people and in spaces: pages of the web chat, and what these ask of the application. */
export const chatsWebOperations = operations({
  navigateToChatsScreen(): void {
    this.navigateToTab(AppScreens.Channels)
  },

  /** `userId` is the other user's id, or that of the space. */
  navigateToChannel(userId: string, type: 'main_space' | 'direct', channelId = userId): void {
    if (!userId) {
      this.logger.error('Try navigateToChannel without channel id')
      return
    }
    // The controller is made only for its route parameters; their `key` is what an open route is
    // recognised by.
    const params = new ChannelController(userId, type, channelId).routeParams
    // A conversation that is already open anywhere in the root routes gets its own parameters
    // again, so going back to it doesn't replace what its screen works with. Before there is a
    // navigation, or without such a route, the new ones are used.
    const open = this.navigation?.getRootState()?.routes.find(entry => entryId(entry) === params.key)
    this.navigate(AppScreens.Channel, open?.params ?? params)
  },

  /** A person is written to directly. A place has a chat of its own, which the user joins first. */
  async onSpaceChat(space: Space): Promise<void> {
    if (space.isSelfEmployed) this.onChatWithUser(space)
    else await this.joinAndNavigateToSpaceChat(space)
  },

  onChatWithUser({ userId }: Space): void {
    this.onChatWithUserId(userId)
  },

  onChatWithUserId(userId: string): void {
    // An empty id is passed over silently here, while `navigateToChannel` would log it as an
    // error.
    if (userId) this.navigateToChannel(userId, GetStreamChannelType.Direct)
  },

  async joinAndNavigateToSpaceChat({ id, getStreamChatId }: Space): Promise<void> {
    if (!getStreamChatId) return this.logger.error('No getStreamChatId for Space', id)
    // The id of the space takes the place of the user's id, and the chat's own id goes as the
    // channel, so the default `channelId = userId` doesn't apply.
    const open = () => this.navigateToChannel(id, GetStreamChannelType.MainSpace, getStreamChatId)
    try {
      await this.openAfter(this.api.call('joinSpaceChat', { id }), open)
    } catch (error) {
      this.logger.error('Can not join to space chat', id, error)
      // Shows failures of the API only. Anything else is thrown again from there, so this method
      // can still reject.
      this.showRefusal(error)
    }
  },

  /** The chat beside a conversation, with its people. */
  async loadChannel(ctrl: ChannelController): Promise<void> {
    const { getStreamClient } = this.model
    // A retry must not start with the mark of the last failure.
    ctrl.setFailed(false)
    getStreamClient.setActiveChannel(ctrl.channelId, ctrl.type)
    try {
      await getStreamClient.getChannel(ctrl.type, ctrl.channelId)
    } catch (error) {
      ctrl.setFailed(true)
      throw error
    }
  },

  async onChatWithMember(userId: string): Promise<void> {
    try {
      // Should the created channel come without an id, `navigateToChannel` falls back to `userId`
      // as the channel id.
      await this.openAfter(this.model.getStreamClient.createDirectChannel(userId), channel =>
        this.navigateToChannel(userId, GetStreamChannelType.Direct, channel?.id),
      )
    } catch (error) {
      this.showRefusal(error)
    }
  },

  /** Grants what a page of the web chat asks for, and nothing that it does not know. */
  processWebViewMessage(data: string): void {
    const message = WebViewMessage(parseJson(data))
    if (!message) return
    const { type = '', text = '', spaceId = '', mime = '' } = message
    this.logger.log(`processWebViewMessage - type=${type}`)
    // Only the table's own keys count. A type such as "constructor" would otherwise find what each
    // object inherits and pass for a wish.
    const wish = Object.hasOwn(wishes, type) ? wishes[type] : undefined
    // An empty string counts as missing: "mediaActions" with a text but no mime does nothing,
    // while "calls" needs no more than its type.
    if (wish && (wish.needs ?? []).every(name => message[name])) wish.grant(this, { text, spaceId, mime })
  },

  async callSpaceOfWebChat(id: string): Promise<void> {
    const { callServiceController: calls } = this.model
    if (calls.isLoading) return
    const isWanted = calls.beginLookup()
    const space = await this.getSpace(id).catch(this.showRefusal)
    // The lookup may have been given up while the space was being read. Then neither the loading
    // state nor a call is touched.
    if (!isWanted()) return
    // Comes before the check of `space`, so that a refused lookup, which leaves `space` undefined,
    // also ends the loading state.
    calls.setIsLoading(false)
    if (space) await this.startCall(space)
  },
})
