/*
 * Holds the request by which a space asks to become a brand: the id is fixed when the form is
 * made, and sendRequest hands it to the application.
 */
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { MessageForm } from '../kit/MessageForm'
import type { Space } from '../spaces/Space'
import { GetStreamChannelType } from './chatKinds'
import type { RequestForm } from './RequestForm'

/** A space asks to become a brand. */
export class CreateBrand extends MessageForm implements RequestForm {
  readonly chatType = GetStreamChannelType.BrandRequest
  readonly spaceId: string

  constructor(space?: Space) {
    super()
    // Without a space the id is an empty string, never undefined.
    this.spaceId = space?.id ?? ''
  }

  /** Any sign that was typed counts here. */
  protected override get isWritten(): boolean {
    // A single blank is enough: ' ' differs from '', so the form counts as written.
    return this.message !== ''
  }

  get title(): string {
    return strings('brand.request')
  }

  get config() {
    return {
      info: strings('brand.request.description.before'),
      placeholder: strings('brand.request.placeholder'),
    }
  }

  sendRequest(): Promise<Wire.CreateBrandResponse> {
    return appProvider.application.createBrandRequest(this.spaceId)
  }
}
