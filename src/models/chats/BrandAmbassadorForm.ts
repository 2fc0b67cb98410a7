import { actionBound, computed, makeObservable, observable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { MessageForm } from '../kit/MessageForm'
import { BrandsList } from '../spaces/BrandsList'
import type { Space } from '../spaces/Space'
import { GetStreamChannelType } from './chatKinds'
import type { RequestForm } from './RequestForm'

export const BrandAmbassadorRequestStep = { SelectBrand: 0, CreateRequest: 1 } as const
export type BrandAmbassadorRequestStep =
  (typeof BrandAmbassadorRequestStep)[keyof typeof BrandAmbassadorRequestStep]

export interface BrandAmbassadorRequest {
  /** In whose name the user asks: the own page, or a space that wants to join the brand. */
  authorSpaceId: string
  /** Chosen in the form, unless given. */
  brandId?: string
  /** The space of the brand, on whose page the request began. */
  space?: Space
}

/** Somebody asks to represent a brand. */
export class BrandAmbassadorForm extends MessageForm implements RequestForm {
  readonly chatType = GetStreamChannelType.BrandAmbassadorRequest
  readonly authorSpaceId: string
  readonly list = new BrandsList()
  step: BrandAmbassadorRequestStep = BrandAmbassadorRequestStep.SelectBrand
  brandId = ''

  constructor({ authorSpaceId, brandId }: BrandAmbassadorRequest) {
    super()
    this.authorSpaceId = authorSpaceId
    makeObservable(this, {
      step: observable,
      brandId: observable,
      id: computed,
      setBrandId: actionBound,
    })
    if (brandId) this.setBrandId(brandId)
  }

  /** The chat of such a request has no other name. */
  get id(): string {
    return this.valid ? `${this.brandId}-${this.authorSpaceId}` : ''
  }

  get isRequestFromProfile(): boolean {
    return this.authorSpaceId === appProvider.application.model.profile.profileSpaceId
  }

  get title(): string {
    return strings(this.isRequestFromProfile ? 'ambassador.request' : 'brand.request')
  }

  get config() {
    const asks = this.isRequestFromProfile ? 'ambassador.request' : 'brand.space.request'
    return { info: strings(`${asks}.description.before`), placeholder: strings('common.request.placeholder') }
  }

  get spaceId(): string {
    return this.authorSpaceId
  }

  get params() {
    return { brand_id: this.brandId, space_id: this.spaceId }
  }

  get valid(): boolean {
    return this.brandId !== '' && this.spaceId !== ''
  }

  setBrandId(id: string): void {
    this.brandId = id
    this.step = BrandAmbassadorRequestStep.CreateRequest
  }

  async sendRequest(): Promise<Wire.BrandAmbassadorResponse> {
    if (!this.valid) throw new Error('Invalid request params')
    return appProvider.application.createBrandAmbassadorRequest(this.params)
  }
}
