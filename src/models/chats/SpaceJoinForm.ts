/*
 * Asks the backend to let the user join the space, writes the answer into the space's membership
 * and returns it, so that the caller can find the chat. The typed message is not passed on here.
 */
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { MessageForm } from '../kit/MessageForm'
import type { Space } from '../spaces/Space'
import { GetStreamChannelType } from './chatKinds'
import type { RequestForm } from './RequestForm'

/** Somebody asks to join a space, with a word to those who decide. */
export class SpaceJoinForm extends MessageForm implements RequestForm {
  readonly chatType = GetStreamChannelType.Membership
  readonly space: Space

  constructor(space: Space) {
    super()
    this.space = space
  }

  get title(): string {
    return strings('space.request.add')
  }

  get config() {
    return {
      info: strings('space.request.description.before'),
      placeholder: strings('space.request.placeholder'),
    }
  }

  async sendRequest(): Promise<{ getstream_chat_id?: string }> {
    const membership = await appProvider.application.api.call('joinSpace', { id: this.space.id })
    this.space.membership.setFromApi(membership)
    // An empty answer becomes `{}`, so the caller can read `getstream_chat_id` without a check and
    // finds it undefined.
    return membership ?? {}
  }
}
