import { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import { Checkout } from '../../models/points/Checkout'
import type { Transaction } from '../../models/points/Transaction'
import { strings } from '../../translations'
import type { Application } from '../Application'
import { AppScreens } from '../AppScreens'
import { ofService } from '../failures'
import { loadInto } from './loadInto'
import { operations, unattended } from './operations'

/** What has moved on the account of the user's points; nobody has a history without one. */
const readTransactions = async (app: Application): Promise<readonly Wire.Transaction[]> => {
  const { id, currency } = await app.getUserCash()
  return id && currency ? app.api.call('getTransactions', { id: String(id) }) : []
}

/** Milliseconds that a payment may still be on its way when its page has been left. */
const LONGEST_WAY = 15_000
/** Milliseconds between two looks for it. */
const PAUSE = 2500

/** Tells whoever has paid as soon as the points are there, and after a lost network once it is back. */
const awaitPayment = async (app: Application, paidBalance: number, until: number): Promise<void> => {
  const again = () => unattended(awaitPayment(app, paidBalance, until))
  const look = app.getUserCash4Ads().catch((error: unknown) => {
    // A service that fails may tell at the next look.
    if (!ApiError.isApiError(error) || !error.httpStatus) throw error
  })
  await app.missedReads.orAgain(look, again)
  // Others may have given points meanwhile, though hardly as many as a package has.
  if (app.model.profile.cash.balance >= paidBalance)
    app.showSnackMessageWithCloseIcon(strings('payment.accepted'))
  else if (performance.now() < until) app.epoch.later(again, PAUSE)
}

export const pointsOperations = operations({
  /** The points that pay for advertising. An answer from before a purchase never hides what was bought. */
  async getUserCash4Ads(): Promise<void> {
    const { cash } = this.model.profile
    await loadInto(cash, this.api.call('getUserCash4Ads'), account => cash.setFromApi(account ?? {}))
  },

  /** For whoever has nothing to wait for: the balance shows by itself. */
  getUserBalance(): void {
    unattended(this.getUserCash4Ads())
  },

  async getUserCash(): Promise<Wire.UserCash> {
    const { cash } = this.model.profile
    const account = this.api.call('getUserCash')
    await loadInto(cash, account, answer => cash.setFromApi(answer))
    return account
  },

  showPointsInfoModal(): void {
    this.modal.show(this.modalRenderers.pointsInfoModal(this.modal))
  },

  showWelcomePointsModal(): void {
    this.modal.show(this.modalRenderers.welcomePointsModal(this.modal))
  },

  navigateToPoints(): void {
    // Whoever left while a checkout was about to open may choose again.
    this.model.paymentController.setChosenId('')
    unattended(this.loadPaymentPackages())
    this.navigate(AppScreens.PointsScreen)
  },

  async loadPaymentPackages(): Promise<void> {
    const { paymentController } = this.model
    const offer = Promise.all([this.api.call('getPaymentPackages'), this.api.call('getAvailableGateways')])
    await loadInto(paymentController, offer, ([packages, gateways]) =>
      paymentController.setOffer(packages, gateways),
    )
  },

  /** Opens the checkout of a package. One payment begins at a time, however often the user taps. */
  async startNewPayment({ id, amountTo = 0 }: Wire.PaymentPackage): Promise<void> {
    const { paymentController, profile } = this.model
    if (paymentController.chosenId) return
    paymentController.setChosenId(id)
    try {
      const open = ({ iframeUrl }: Partial<Wire.Payment>) => {
        if (!iframeUrl)
          return this.showSnackMessageWithCloseIcon(strings('create_password.alert.description'))
        const { balance, isTold } = profile.cash
        const checkout = new Checkout(iframeUrl, isTold ? balance + amountTo / 100 : undefined)
        paymentController.setCheckout(checkout)
        this.navigate(AppScreens.Payment, { checkout })
      }
      await this.openAfter(this.api.call('createNewPayment', { paymentPackageId: id }), open, true)
    } catch (error) {
      this.showRefusal(error)
    } finally {
      if (paymentController.chosenId === id) paymentController.setChosenId('')
    }
  },

  /** Hears of every page that the checkout shows. Whoever has paid sees the new balance with the good news. */
  async followCheckout(checkout: Checkout, address: string): Promise<void> {
    const end = checkout.endAt(address)
    if (!end) return
    if (end === 'success') await this.getUserCash4Ads().catch(ofService())
    this.showSnackMessageWithCloseIcon(strings(end === 'success' ? 'payment.accepted' : 'payment.declined'))
    checkout.setOver()
  },

  /** Whoever has left a checkout before its end was heard may have paid all the same, and is not to pay again. */
  async recognisePayment(): Promise<void> {
    const { paymentController } = this.model
    const { checkout } = paymentController
    paymentController.setCheckout()
    if (checkout && !checkout.hasEnded)
      await awaitPayment(this, checkout.paidBalance, performance.now() + LONGEST_WAY)
  },

  navigateToTransactionsScreen(): void {
    const { transactionsList } = this.model
    transactionsList.showAll()
    unattended(this.getTransactions())
    this.navigate(AppScreens.Transactions)
  },

  async getTransactions(): Promise<void> {
    const { transactionsList } = this.model
    await loadInto(transactionsList, readTransactions(this), transactions =>
      transactionsList.syncFromApi(transactions),
    )
  },

  navigateToCalendarScreen(): void {
    this.navigate(AppScreens.Calendar)
  },

  /** Leads to what the points were spent on: the user's advertisement, or a post. */
  async openTransaction({ post }: Transaction): Promise<void> {
    if (!post) return
    const { myAdsList } = this.model
    const known: Promise<unknown> = myAdsList.has(post.id) ? Promise.resolve() : this.getMyAdvertisingList()
    const open = () => {
      if (myAdsList.has(post.id)) this.navigateToAdvertisingStatistics(post.id)
      else this.navigateToPost(post.id)
    }
    await this.openAfter(known, open).catch(this.showRefusal)
  },
})
