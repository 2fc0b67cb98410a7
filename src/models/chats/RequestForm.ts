import type { ProxyField } from '../kit/ProxyField'
import type { SentForm } from '../kit/SentForm'
import type { GetStreamChannelType } from './chatKinds'

/** What every form of a request offers to its screen. The message becomes the first one of the request's chat. */
export interface RequestForm extends SentForm {
  /** An explanation above the input, and what stands in the empty one. */
  readonly config: { info: string; placeholder: string }
  readonly messageField: ProxyField
  readonly message: string
  readonly chatType: GetStreamChannelType
  /** Makes the request. Its answer names the chat. */
  sendRequest(): Promise<{ getstream_chat_id?: string; getstream_channel_id?: string }>
}
