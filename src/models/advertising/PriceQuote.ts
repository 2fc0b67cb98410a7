import { makeAutoObservable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

/** What an advertisement is paid for. */
export interface AdvertisingTerms {
  /** In metres. */
  radius: number
  /** In seconds. */
  lifetime: number
}

/** What an advertisement costs and whom it reaches, as the server last said. */
export class PriceQuote {
  /** Those that it was said for. */
  terms?: AdvertisingTerms = undefined
  /** In whole points. */
  price = 0
  selfEmployed = 0
  community = 0
  loading = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get coverage(): number {
    return this.selfEmployed + this.community
  }

  isFor({ radius, lifetime }: AdvertisingTerms): boolean {
    return this.terms?.radius === radius && this.terms.lifetime === lifetime
  }

  setFromApi(
    terms: AdvertisingTerms,
    { basePrice, views = 0, viewsBusiness = 0 }: Wire.AdvertisingPrice,
  ): void {
    // Nothing is free because an answer lacks its price.
    this.terms = basePrice === undefined ? undefined : terms
    this.price = Math.ceil((basePrice ?? 0) / 100)
    this.selfEmployed = views
    this.community = viewsBusiness
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }
}
