/*
 * Asks for a chat with the administrators of a space, stores the answer in that space and returns
 * the same answer to the caller. Only the id of the space goes into the request; the typed message
 * is not passed on here. Without a space the id is empty and nothing is stored.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { MessageForm } from '../kit/MessageForm'
import type { Space } from '../spaces/Space'
import { GetStreamChannelType } from './chatKinds'
import type { RequestForm } from './RequestForm'

/** A letter to the administrators of a space. */
export class SpaceAdminForm extends MessageForm implements RequestForm {
  readonly chatType = GetStreamChannelType.SpaceAdministration
  readonly space?: Space

  constructor(space?: Space) {
    super()
    this.space = space
  }

  get title(): string {
    return strings('offer.request')
  }

  get config() {
    return {
      info: strings('offer.request.description.before'),
      placeholder: strings('offer.request.placeholder'),
    }
  }

  get spaceId(): string {
    return this.space?.id ?? ''
  }

  /** Whoever has left the form meanwhile comes to the chat the next time. */
  async sendRequest(): Promise<Wire.SpaceAdministrationResponse> {
    const chat = await appProvider.application.createSpaceAdministrationRequest(this.spaceId)
    // If the request fails, the rejection leaves before this line, so the space keeps what it had.
    this.space?.setAdminsChannel(chat)
    return chat
  }
}
