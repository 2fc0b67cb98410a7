/*
 * Holds each user's points and the purchase that fills them. A purchase starts as a stored payment
 * in state NEW, whose id travels in the checkout address; the success or fail address then
 * finishes it and, when paid, credits the buyer named in the payment. Balances count hundredths of
 * a point, while transactions record points. Crediting and spending both go through one function,
 * which changes the balance and writes the transaction together.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { record, text } from '../../src/api/records/shape.ts'
import { here } from '../address.ts'
import type { Backend } from '../Backend.ts'
import { type Answer, bare, data, html, invalid, notFound } from '../http/answers.ts'
import { type Ask, forEverybody, forUsers } from '../http/router.ts'
import { checkoutPage, paymentEndPage } from '../pages/checkout.ts'
import { type CashAccount, find, type State, type Transaction, type User } from '../state.ts'
import { advertisementPost } from '../views/advertising.ts'

const NewPayment = record({ paymentPackageId: text })

/**
 * Creates the account on first use, so callers never deal with a missing one. The id is one above
 * the highest, and the 0 makes the first account 1.
 */
const accountOf = (state: State, user: User): CashAccount => {
  const known = state.cash_accounts.find(({ user_id }) => user_id === user.id)
  if (known) return known
  const id = Math.max(0, ...state.cash_accounts.map(account => account.id)) + 1
  const account = { id, user_id: user.id, balance: 0, base_balance: 0, currency: 'POINT' }
  state.cash_accounts.push(account)
  return account
}

export const cashAccountOf = (state: State, user: User): Wire.UserCash => {
  const { user_id, ...account } = accountOf(state, user)
  return account
}

/**
 * Points are signed: 5 adds 500 to the balance, -5 takes 500 away. The balance is not checked
 * here, so a caller that spends must do that first.
 */
const move = (backend: Backend, account: CashAccount, points: number, ad_id?: string): void => {
  account.balance += points * 100
  backend.state.transactions.push({
    id: backend.newId(),
    cash_account_id: account.id,
    amount: points,
    ad_id,
    inserted_at: new Date().toISOString(),
  })
}

/** Pays for an advertisement; the price is in hundredths of a point and counts in whole points. */
export const spend = (backend: Backend, user: User, price: number, adId: string): void => {
  const account = accountOf(backend.state, user)
  // A price of 250 costs 3 points, so the balance must hold at least 300.
  const points = Math.ceil(price / 100)
  if (account.balance < points * 100) throw invalid({ balance: 'is not sufficient' })
  move(backend, account, -points, adId)
}

const transactionOf = (
  state: State,
  { cash_account_id, ad_id, ...transaction }: Transaction,
): Wire.Transaction => {
  // Advertising stays undefined when no ad is found, as for a top-up, which stores no ad id.
  const ad = find(state, 'ads', ad_id)
  return {
    ...transaction,
    advertising: ad && { is_banned: Boolean(ad.blocked), post: advertisementPost(state, ad) },
  }
}

const paymentNamed = ({ state, query }: Ask) => {
  const payment = find(state, 'payments', query.get('id'))
  const sold = find(state, 'payment_packages', payment?.package_id)
  if (!payment || !sold) throw notFound()
  return { payment, sold }
}

/** Either end of the checkout. Coming back to it, as browsers do, pays nothing twice. */
const finish = (ask: Ask, paid: boolean): Answer => {
  const { payment, sold } = paymentNamed(ask)
  const buyer = find(ask.state, 'users', payment.user_id)
  // The credit depends on the state still being NEW, so it must come before the state is changed
  // below. With an amountTo of 50000 the buyer gets 500 points, which is 50000 in the balance.
  if (paid && payment.state === 'NEW' && buyer)
    move(ask.backend, accountOf(ask.state, buyer), (sold.amountTo ?? 0) / 100)
  if (payment.state === 'NEW') payment.state = paid ? 'SUCCESS' : 'FAIL'
  return html(paymentEndPage(paid))
}

export const paymentRoutes = [
  ...forUsers('/core/api/v1', {
    'GET /users/me/cash_account': ({ state, user }) => data(cashAccountOf(state, user)),
    'GET /users/me/cash_accounts/:id/transactions': ({ state, params, user }) => {
      const account = accountOf(state, user)
      // Account ids are numbers and the path is text, hence the conversion; another user's account
      // is answered as not found.
      if (String(account.id) !== params.id) throw notFound()
      const own = state.transactions.filter(({ cash_account_id }) => cash_account_id === account.id)
      // Transactions are appended as they happen, so reversing puts the newest first.
      return data(own.toReversed().map(transaction => transactionOf(state, transaction)))
    },
  }),
  ...forUsers('/core/monetization-api/v1', {
    'GET /payment/gateways': ({ state }) => bare(state.payment_gateways),
    'GET /payment/packages': ({ state }) => bare(state.payment_packages),
    'POST /payment': ({ backend, state, json, user }) => {
      const sold = find(state, 'payment_packages', NewPayment(json)?.paymentPackageId)
      if (!sold) throw invalid({ paymentPackageId: 'does not exist' })
      const id = backend.newId()
      state.payments.push({ id, user_id: user.id, package_id: sold.id, state: 'NEW' })
      return bare({ iframeUrl: `${here}/payment/robokassa/checkout?id=${id}` } satisfies Wire.Payment)
    },
  }),
  ...forEverybody('/payment/robokassa', {
    'GET /checkout': ask => {
      const { payment, sold } = paymentNamed(ask)
      return html(checkoutPage(payment.id, sold))
    },
    'GET /success': ask => finish(ask, true),
    'GET /fail': ask => finish(ask, false),
  }),
]
