import { when } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { text } from '../../api/records/shape'
import { SPACE_ALIAS_EXIST, type Wire } from '../../api/ServerTypes'
import { BrandAmbassadorForm } from '../../models/chats/BrandAmbassadorForm'
import type { ChatChannel } from '../../models/chats/ChatChannel'
import type { BackTarget } from '../../models/chats/CreateBrandConfig'
import { GetStreamChannelType } from '../../models/chats/chatKinds'
import type { RequestForm } from '../../models/chats/RequestForm'
import type { Decision } from '../../models/chats/requestChatRules'
import { requestDraftsOf } from '../../models/chats/requestDrafts'
import { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { SpaceJoinForm } from '../../models/chats/SpaceJoinForm'
import { mayArriveTwice } from '../../models/SingleCreation'
import { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import type { ChatData } from '../../platform/chatService'
import { strings } from '../../translations'
import type { RequestChat } from './chats'
import { operations, unattended } from './operations'

interface SendOptions {
  backTo?: BackTarget
  /** Runs when the request has been made. */
  onCreate?(): void
}

/** What is told in the chat and to the one who decides, and the operation that makes the decision. */
interface ToldDecision {
  message: string
  idOf(data: ChatData): string | undefined
  decide:
    | 'acceptBrandAmbassadorRequest'
    | 'rejectBrandAmbassadorRequest'
    | 'archiveSpaceAdministrationRequest'
}

const toldDecisions: Record<Exclude<Decision, 'accept'>, ToldDecision> = {
  approve: {
    message: 'space.request.approved',
    idOf: data => data.brand_ambassador_request_id,
    decide: 'acceptBrandAmbassadorRequest',
  },
  decline: {
    message: 'space.request.declined',
    idOf: data => data.brand_ambassador_request_id,
    decide: 'rejectBrandAmbassadorRequest',
  },
  archive: {
    message: 'common.chat.archived',
    idOf: data => data.channel_id,
    decide: 'archiveSpaceAdministrationRequest',
  },
}

/** There is a request for this brand already. */
const isTaken = (error: unknown): boolean =>
  ApiError.isApiError(error) && error.getErrorDetailFor('brand_id') === SPACE_ALIAS_EXIST

/** How requests are made, read and decided. */
export const chatsRequestsOperations = operations({
  createBrandRequest(id: string): Promise<Wire.CreateBrandResponse> {
    return this.api.call('createBrand', { id })
  },

  /** After an attempt of which nobody knows how it ended, a request that is there already is the user's own. */
  async createBrandAmbassadorRequest(
    request: BrandAmbassadorForm['params'],
  ): Promise<Wire.BrandAmbassadorResponse> {
    const chatId = `${request.brand_id}-${request.space_id}`
    const creation = this.model.attempts.open(`ambassador ${chatId}`, text)
    const isUnsure = creation.clue !== undefined
    try {
      return await creation.make(
        mayArriveTwice,
        () => chatId,
        () => this.api.call('createBrandAmbassadorRequest', request),
      )
    } catch (error) {
      if (isUnsure && isTaken(error)) return { getstream_chat_id: chatId }
      throw error
    }
  },

  createSpaceAdministrationRequest(id: string): Promise<Wire.SpaceAdministrationResponse> {
    return this.api.call('createSpaceAdministrationRequest', { id })
  },

  /** Makes the request and goes on in its chat, whose first message is that of the form. */
  async sendRequestForm(form: RequestForm, { backTo, onCreate }: SendOptions = {}): Promise<void> {
    if (!form.hasChanges) return
    let channelId = ''
    const send = async () => {
      const { getstream_chat_id, getstream_channel_id } = await form.sendRequest()
      channelId = getstream_chat_id ?? getstream_channel_id ?? ''
    }
    if (!(await this.sendForm(form, send, error => this.explainRequest(form, error)))) return
    onCreate?.()
    if (channelId) this.sendChatMessage({ type: form.chatType, id: channelId }, form.message)
    // Nobody had to decide, so there is nothing to talk about.
    else if (!(form instanceof SpaceJoinForm && form.space.isMember))
      this.logger.warn('A request was answered without a chat')
    // Whoever has left the form meanwhile stays where they are.
    if (channelId && this.isFormOnTop(form)) this.openRequestChat(form.chatType, { channelId, backTo }, true)
    else this.closeForm(form)
  },

  explainRequest(form: RequestForm, error: ApiError): void {
    const isOpen = form instanceof BrandAmbassadorForm && isTaken(error)
    if (isOpen && this.isFormOnTop(form)) this.offerOpenRequest(form)
    else this.tellRefusal(form, isOpen ? strings('common.request.active') : this.reasonOf(error))
  },

  /** What was written waits in the chat, for the user to send it. */
  offerOpenRequest(form: BrandAmbassadorForm): void {
    this.showConfirmModal({
      title: strings('common.request.active'),
      text: strings('brand.request.active.description'),
      confirmText: strings('common.request.link'),
      onClose: () => this.navigateBack(),
      onConfirm: () => {
        this.model.chatDrafts.open(form.id).offer(form.message)
        this.finishForm(form)
        this.openRequestChat(form.chatType, { channelId: form.id }, true)
      },
    })
  },

  /** The chat of a request. It is returned at once and filled as its parts arrive. */
  getChatController({ channelId, reopens = '' }: RequestChat, type: string): SpaceJoinController {
    const ctrl = new SpaceJoinController(this.model, { type, id: channelId })
    ctrl.setReopens(reopens)
    this.model.getStreamChats.forgetGone(channelId)
    this.model.getStreamClient.setActiveChannel(channelId, type)
    this.loadRequestChat(ctrl).catch(error => this.logger.error('Can not load the chat', channelId, error))
    return ctrl
  },

  async loadRequestChat(ctrl: SpaceJoinController): Promise<void> {
    ctrl.setFailed(false)
    try {
      const channel = await this.model.getStreamClient.getChannel(ctrl.type, ctrl.channelId)
      if (!channel.isFrozen) ctrl.setReopens('')
      this.model.chatDrafts.open(channel.id).recognise(channel.messages)
      this.offerUnsentMessage(channel)
      void this.loadRequestSpaces(ctrl, channel.data).catch(error => {
        if (!ApiError.isApiError(error)) throw error
        if (error.httpStatus === 404) ctrl.setIsDeletedSpace(true)
      })
      await this.loadUnreadChatMessages(channel)
    } catch (error) {
      ctrl.setFailed(true)
      throw error
    } finally {
      ctrl.setHasAsked()
    }
  },

  /** The request was made, and the application ended before its first message could leave. It waits in the chat. */
  offerUnsentMessage(chat: ChatChannel): void {
    const { chatDrafts, editDrafts, profile } = this.model
    const draft = chatDrafts.open(chat.id)
    if (chat.data.created_by?.id !== profile.id) return
    for (const id of requestDraftsOf(chat))
      if (draft.isEmpty) for (const { value = '' } of editDrafts.recall(id)) draft.offer(value)
  },

  /** The user asks again for what did not come, and what they wrote tries its luck once more. */
  refreshRequestChat(ctrl: SpaceJoinController): void {
    unattended(this.loadRequestChat(ctrl))
    this.deliverChatMessages()
  },

  /**
   * Takes a chat out of the archive to which the user writes once more, as soon as it is known to be there. The user
   * hears why that fails. It is tried again whenever they ask again for the chat, and once there is a network.
   */
  async reopenChat(ctrl: SpaceJoinController): Promise<void> {
    const read = () => this.model.getStreamClient.openChat({ type: ctrl.type, id: ctrl.channelId })
    while (ctrl.reopens) {
      await this.epoch.guard(when(() => !ctrl.reopens || (ctrl.isReopening && ctrl.hasAsked)))
      if (!ctrl.reopens) return
      try {
        const request = this.createSpaceAdministrationRequest(ctrl.reopens)
        const reopening = this.confirmed(request, read, chat => !chat?.isFrozen)
        await this.missedReads.orAgain(reopening, () => ctrl.setFailed(false))
        ctrl.setReopens('')
      } catch (error) {
        ctrl.setFailed(true)
        this.showRefusal(error)
      }
    }
  },

  /** Whom the request is about: the space, the one who asks, and how far the request to join has come. */
  async loadRequestSpaces(ctrl: SpaceJoinController, data: ChatData): Promise<void> {
    const { space_id = '', space_membership, created_by } = data
    const authorSpaceId = created_by?.profile_space_id ?? ''
    if (
      ctrl.type === GetStreamChannelType.SpaceAdministration &&
      authorSpaceId !== this.model.profile.profileSpaceId
    )
      unattended(this.getSpace(authorSpaceId))
    ctrl.setSpaceId(space_id)
    const membershipId = space_membership?.id
    const space = await (membershipId ? this.loadSpaceData(space_id) : this.getSpace(space_id))
    if (!space || !membershipId) return
    // Whoever asks sees only those who belong to the space already.
    const own = space.membership.id === membershipId ? space.membership.serialize() : undefined
    const candidate = space.members.get(membershipId)?.serialize() ?? own
    const candidateSpaceId = candidate?.user?.profile_space?.id ?? authorSpaceId
    ctrl.setCandidateSpaceMembership(candidate && new SpaceMember(candidate))
    ctrl.setCandidateSpaceId(candidateSpaceId)
    await this.getSpace(candidateSpaceId)
  },

  /** Whether a chat has been archived. */
  async getChatStatus(type: string, id: string): Promise<boolean> {
    return (await this.model.getStreamClient.getChannel(type, id)).isFrozen
  },

  async acceptBrandRequest(id: string, chatId: string): Promise<void> {
    const { chatDelivery } = this.model
    const accepted = chatDelivery.deliverLastTo(chatId).then(() => this.api.call('acceptBrand', { id }))
    await this.openAfter(accepted, () => this.navigateToBrandRequestsScreen())
  },

  acceptBrandAmbassadorRequest(id: string): Promise<void> {
    return this.api.call('acceptBrandAmbassadorRequest', { id })
  },

  rejectBrandAmbassadorRequest(id: string): Promise<void> {
    return this.api.call('rejectBrandAmbassadorRequest', { id })
  },

  archiveSpaceAdministrationRequest(id: string): Promise<void> {
    return this.api.call('archiveSpaceAdministrationRequest', { id })
  },

  /** One decision at a time. Afterwards the chat closes. */
  async decideRequest(ctrl: SpaceJoinController, decision: Decision): Promise<void> {
    const { channel } = ctrl
    if (!channel || channel.isDeciding) return
    channel.setDeciding(true)
    try {
      if (decision === 'accept') return await ctrl.acceptBrandRequest()
      const { message, idOf, decide } = toldDecisions[decision]
      const id = idOf(channel.data)
      const leave = this.leaverOfCurrent()
      if (!id || !(await this.decideInChat(channel, { message, decide: () => this[decide](id) }))) return
      this.showSnackMessage(strings(message))
      leave()
    } catch (error) {
      this.showUndecided(channel, error)
    } finally {
      channel.setDeciding(false)
    }
  },
})
