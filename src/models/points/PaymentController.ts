import { makeAutoObservable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { forgetLoad } from '../../core/operations/loadInto'
import type { Checkout } from './Checkout'

/** The packages of points for sale. */
export class PaymentController {
  private packages: readonly Wire.PaymentPackage[] = []
  /** Who takes payments. Nobody knows until the first answer; without any, points come from the support. */
  availableGateways?: readonly unknown[] = undefined
  loading = false
  failed = false
  /** The package whose checkout is about to open. */
  chosenId = ''
  /** The last one that was opened, until somebody knows how it has ended. */
  checkout?: Checkout = undefined

  constructor() {
    makeAutoObservable<this, 'packages'>(
      this,
      { packages: observableRef, availableGateways: observableRef, checkout: observableRef },
      { autoBind: true },
    )
  }

  /** A package that extends another one names that first, marked by a "#". */
  get paymentPackageList(): readonly Wire.PaymentPackage[] {
    return this.packages.map(sold => {
      const parent = this.packages.find(({ id }) => id === sold.parentPackageId)
      return parent ? { ...sold, features: [`#${parent.name}`, ...(sold.features ?? [])] } : sold
    })
  }

  setOffer(packages: readonly Wire.PaymentPackage[], gateways?: readonly unknown[]): void {
    this.packages = packages
    this.availableGateways = gateways
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  setFailed(failed: boolean): void {
    this.failed = failed
  }

  setChosenId(id: string): void {
    this.chosenId = id
  }

  setCheckout(checkout?: Checkout): void {
    this.checkout = checkout
  }

  clear(): void {
    forgetLoad(this)
    this.setCheckout()
    this.setOffer([])
    this.failed = false
    this.chosenId = ''
  }
}
