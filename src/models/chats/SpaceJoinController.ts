import { makeAutoObservable } from 'mobx'
import { SpaceMembershipRole, SpaceMembershipStatus } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import type { ChatAddress, ChatData } from '../../platform/chatService'
import { strings } from '../../translations'
import type { ModalMenuItem } from '../kit/ModalMenuItem'
import type { SpaceMember } from '../spaces/parts/SpaceMembers'
import type { Space } from '../spaces/Space'
import type { ChatChannel } from './ChatChannel'
import { type ChatView, chatViewOf } from './requestChatRules'

/** One request with its chat, its space and the one who has made it, as they arrive. */
export class SpaceJoinController {
  readonly channelId: string
  readonly type: string
  spaceId = ''
  candidateSpaceId = ''
  candidateMembership?: SpaceMember = undefined
  isDeletedSpace = false
  /** The chat could not be read. */
  failed = false
  /** As much of it has been asked for as it opens with. */
  hasAsked = false
  /** The space to whose administrators the user writes once more, until it is known that their chat is open. */
  reopens = ''
  private readonly model: Root

  constructor(model: Root, { type, id }: ChatAddress) {
    this.model = model
    this.channelId = id
    this.type = type
    makeAutoObservable<this, 'model'>(
      this,
      { model: false, channelId: false, type: false },
      { autoBind: true },
    )
  }

  get channel(): ChatChannel | undefined {
    return this.model.getStreamChats.get(this.channelId)
  }

  /** It opens at the first new message, which is still to come. */
  get awaitsUnread(): boolean {
    return !this.hasAsked && (this.channel?.lacksUnread(this.model.profile.id) ?? false)
  }

  /** It was there, and is no more for this user. */
  get isGone(): boolean {
    return this.model.getStreamChats.isGone(this.channelId)
  }

  /** It is being taken out of the archive. */
  get isReopening(): boolean {
    return this.reopens !== '' && !this.failed && (this.channel?.isFrozen ?? false)
  }

  get channelData(): ChatData | undefined {
    return this.channel?.data
  }

  get imAuthor(): boolean {
    return this.channelData?.created_by?.id === this.model.profile.id
  }

  get isDeciding(): boolean {
    return this.channel?.isDeciding ?? false
  }

  get isChannelModerator(): boolean {
    return this.channel?.isModerator ?? false
  }

  get isModerator(): boolean {
    return this.model.profile.isSupport
  }

  get space(): Space | undefined {
    return this.model.spaces.get(String(this.spaceId))
  }

  get candidateProfileSpace(): Space | undefined {
    return this.model.spaces.get(this.candidateSpaceId)
  }

  get creatorProfileSpace(): Space | undefined {
    return this.model.spaces.get(this.channelData?.created_by?.profile_space_id ?? '')
  }

  get isRequestProcessing(): boolean {
    return (
      this.candidateMembership?.status === SpaceMembershipStatus.Processing &&
      this.space?.membership.role !== SpaceMembershipRole.Owner
    )
  }

  /** What stands around the messages. */
  get view(): ChatView {
    const { channelData, space, creatorProfileSpace } = this
    return chatViewOf(this.type, {
      isFrozen: channelData?.frozen ?? false,
      isModerator: this.isChannelModerator,
      isSupport: this.isModerator,
      isAuthor: this.imAuthor,
      isPending: this.isRequestProcessing,
      isFromCommunity: channelData?.request_space_type === 'community',
      isRequesterBanned: Boolean(channelData?.created_by?.banned || creatorProfileSpace?.isBanned),
      isRequesterDeleted: creatorProfileSpace?.deleted ?? false,
      isSpaceBanned: space?.isBanned ?? false,
      isSpaceDeleted: this.isDeletedSpace || (space?.deleted ?? false),
    })
  }

  setSpaceId(id: string): void {
    this.spaceId = id
  }

  setIsDeletedSpace(isDeleted: boolean): void {
    this.isDeletedSpace = isDeleted
  }

  setCandidateSpaceId(id: string): void {
    this.candidateSpaceId = id
  }

  setCandidateSpaceMembership(member?: SpaceMember): void {
    if (member) this.candidateMembership = member
  }

  setReopens(spaceId: string): void {
    this.reopens = spaceId
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  setHasAsked(): void {
    this.hasAsked = true
  }

  async acceptBrandRequest(): Promise<void> {
    const id = this.channelData?.brand_request_id
    if (id) await appProvider.application.acceptBrandRequest(id, this.channelId)
  }

  getChannelMenuItems(): ModalMenuItem[] {
    const { channel } = this
    const { modal, muteChat } = appProvider.application
    const isMuted = Boolean(channel && this.model.getStreamClient.isMuted(channel))
    const onPress = () => {
      if (channel) void muteChat(channel, !isMuted)
      modal.hide()
    }
    return [{ title: strings(isMuted ? 'notification.on' : 'notification.off'), onPress }]
  }
}
