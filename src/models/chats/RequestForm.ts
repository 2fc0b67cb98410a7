import type { ProxyField } from '../kit/ProxyField'
import type { GetStreamChannelType } from './chatKinds'

/** What every form of a request offers to its screen. The message becomes the first one of the request's chat. */
export interface RequestForm {
  readonly title: string
  /** An explanation above the input, and what stands in the empty one. */
  readonly config: { info: string; placeholder: string }
  readonly messageField: ProxyField
  readonly message: string
  /** Something is written: it can be sent, and closing asks first. */
  readonly hasChanges: boolean
  readonly loading: boolean
  setLoading(loading: boolean): void
  readonly chatType: GetStreamChannelType
  /** Makes the request. Its answer names the chat. */
  sendRequest(): Promise<{ getstream_chat_id?: string; getstream_channel_id?: string }>
}
