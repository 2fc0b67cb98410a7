/*
 * Follows the user's points through the facade: how a checkout ends, which balance shows
 * afterwards, how a payment is recognised whose end nobody heard, and what a transaction leads to.
 * The tests prepare the answers of the services, call the operations, and read the outcome from
 * `model` and from `sent`, which lists the requests. Some change `answers` on the way, so that a
 * later request fares differently from an earlier one. Accounts are answered in hundredths of a
 * point: 10_000 is a balance of 100.
 */
import { expect, onTestFinished, test, vi } from 'vitest'
import { Checkout } from '../../models/points/Checkout'
import { strings } from '../../translations'
import { failure, startApplication } from '../applicationForTests'
import { ofService } from '../failures'

const home = 'https://pay.test/payment/robokassa'

// The third address has the path of a success only inside its query. That is no end, so nothing is
// told, the checkout is not over and the balance stays at 100.
test.each([
  ['a failure', ['fail', 'fail', 'fail'], 'payment.declined', 100],
  ['a success', ['success', 'success?InvId=7'], 'payment.accepted', 300],
  ['a page that names an end in its query', ['checkout?return=/payment/robokassa/success'], undefined, 100],
])('of a checkout, %s is told once, and the balance is the true one', async (_name, pages, key, balance) => {
  const { app, model, sent } = startApplication({
    getUserCash4Ads: { id: 1, balance: 30_000, currency: 'POINT' },
  })
  // The model begins with 100 points while the service would answer 300, so the balance shows
  // whether it was asked for again.
  model.profile.cash.setFromApi({ id: 1, balance: 10_000, currency: 'POINT' })
  const checkout = new Checkout(`${home}/checkout`)
  const told: string[] = []
  for (const page of pages) {
    await app.followCheckout(checkout, `${home}/${page}`)
    told.push(model.snacksCtrl.message)
    // Hidden after each page, so that a message told twice would be found twice in `told`. Three
    // failed pages have to leave one message.
    model.snacksCtrl.hide()
  }
  expect(told.filter(Boolean)).toEqual(key ? [strings(key)] : [])
  expect(checkout.isOver).toBe(key !== undefined)
  expect(model.profile.cash.balance).toBe(balance)
  // Only a success asks for the balance, and the repeated success page does not ask again: one
  // request where 300 is expected, none where it is 100.
  expect(sent.filter(([name]) => name === 'getUserCash4Ads')).toHaveLength(balance === 100 ? 0 : 1)
})

test('a success is told although the new balance cannot be had', async () => {
  const { app, model } = startApplication({ getUserCash4Ads: failure() })
  const checkout = new Checkout(home)
  // `followCheckout` catches the failed balance before it tells anything. If that error got
  // through, neither the message nor `setOver()` would be reached.
  await app.followCheckout(checkout, `${home}/success`)
  expect(model.snacksCtrl.message).toBe(strings('payment.accepted'))
  expect(checkout.isOver).toBe(true)
})

test('a balance from before a purchase never hides what was bought', async () => {
  const balances: ((account: object) => void)[] = []
  const { app, model } = startApplication({
    getUserCash4Ads: () => new Promise(answer => balances.push(answer)),
  })
  const loads = [app.getUserCash4Ads(), app.getUserCash4Ads()]
  // The later request is answered first, with 300 points, and the earlier one after it with 100.
  // The older answer must not overwrite the newer one.
  balances[1]?.({ id: 1, balance: 30_000, currency: 'POINT' })
  balances[0]?.({ id: 1, balance: 10_000, currency: 'POINT' })
  await Promise.all(loads)
  expect(model.profile.cash.balance).toBe(300)
})

test('whoever has no account yet has no points, and nothing is said before the answer', async () => {
  // A missing account is answered with undefined. The operation turns that into an empty object,
  // which the balance shows as '0 points', whereas '…' stands for not having been told.
  const { app, model } = startApplication({ getUserCash4Ads: undefined })
  const { cash } = model.profile
  const loading = app.getUserCash4Ads()
  expect(cash.balanceText).toBe('…')
  await loading
  expect(cash.balanceText).toBe('0 points')
  model.clear()
  expect(cash.balanceText).toBe('…')
})

// The user has 100 points and buys 500, so the checkout expects at least 600. Balances of 600 and
// 601 count as paid, while 130 is only a gift. Where no balance was known there is nothing to
// compare with, and even 600 is passed over in silence.
test.each([
  { what: 'paid unheard', balance: 60_000, told: 'payment.accepted' },
  { what: 'paid unheard while others gave points', balance: 60_100, told: 'payment.accepted' },
  { what: 'not paid', balance: 10_000 },
  { what: 'not paid while others gave points', balance: 13_000 },
  { what: 'paid unheard, and nobody knew the balance before', isUnknown: true, balance: 60_000 },
])('whoever leaves a checkout that was $what hears $told', async ({ balance, told, isUnknown }) => {
  const account = { id: 1, currency: 'POINT' }
  const { app, model } = startApplication({
    createNewPayment: { iframeUrl: home },
    getUserCash4Ads: { ...account, balance },
  })
  if (!isUnknown) model.profile.cash.setFromApi({ ...account, balance: 10_000 })
  await app.startNewPayment({ id: '2', amountTo: 50_000 })
  // The first call takes the checkout out of `paymentController` before it waits for the balance,
  // so the second finds none and does nothing.
  for (const _ of ['return', 'another']) await app.recognisePayment()
  expect(model.snacksCtrl.message).toBe(told ? strings(told) : '')
  expect(model.profile.cash.balance).toBe(balance / 100)
})

// Each row needs a second look, by one of two ways. A failure without a status is left to
// `missedReads`. After a failure with status 500, or a balance still at 100, the next look comes
// 2500 milliseconds later.
test.each([
  { what: 'without a network', first: failure() },
  { what: 'while the service fails', first: failure(500) },
  { what: 'before the payment has arrived', first: { id: 1, currency: 'POINT', balance: 10_000 } },
])('whoever leaves a checkout $what hears of it later', async ({ first }) => {
  vi.useFakeTimers()
  onTestFinished(() => void vi.useRealTimers())
  const { app, model, answers } = startApplication({
    createNewPayment: { iframeUrl: home },
    getUserCash4Ads: first,
  })
  model.profile.cash.setFromApi({ id: 1, currency: 'POINT', balance: 10_000 })
  await app.startNewPayment({ id: '2', amountTo: 50_000 })
  await app.recognisePayment().catch(ofService())
  // Clears what the first look may have said, so that the message at the end comes from the later
  // one.
  model.snacksCtrl.hide()
  answers.getUserCash4Ads = { id: 1, currency: 'POINT', balance: 60_000 }
  app.missedReads.repeat()
  // Longer than the pause of 2500 milliseconds between two looks, and well within the 15 seconds
  // for which they go on.
  await vi.advanceTimersByTimeAsync(3000)
  expect(model.snacksCtrl.message).toBe(strings('payment.accepted'))
})

test('one payment begins at a time, and a refused one says so', async () => {
  const { app, model, answers, sent } = startApplication({ createNewPayment: failure(500) })
  const sold = { id: '2' }
  // The first call sets `chosenId` before it waits for anything, so the second finds it set and
  // returns without a request.
  await Promise.all([app.startNewPayment(sold), app.startNewPayment(sold)])
  expect(sent).toHaveLength(1)
  expect(model.snacksCtrl.visible).toBe(true)
  answers.createNewPayment = { iframeUrl: home }
  // This sends a request only because the refused attempt cleared `chosenId` when it ended.
  // Otherwise the package could not be chosen again.
  await app.startNewPayment(sold)
  expect(sent).toHaveLength(2)
})

test('whoever left while a checkout was about to open can choose again', async () => {
  const { app, model, sent } = startApplication()
  app.startNewPayment({ id: '2' })
  // Going to the points empties `chosenId`, without which the next payment would be ignored as a
  // second tap. When the first one ends, it leaves '3' alone, because it clears only its own id.
  app.navigateToPoints()
  app.startNewPayment({ id: '3' })
  expect(sent.filter(([name]) => name === 'createNewPayment')).toHaveLength(2)
  expect(model.paymentController.chosenId).toBe('3')
})

test('an advertisement that cannot be read is not taken for a post', async () => {
  const { app, model, sent } = startApplication({ getMyAdvertisingList: failure(500) })
  const { transactionsList } = model
  transactionsList.syncFromApi([{ id: '1', amount: -240, advertising: { post: { id: '7' } } }])
  for (const spent of transactionsList.list) await app.openTransaction(spent)
  // The failed list rejects the wait before `open` runs, so the choice between statistics and post
  // is never made and no request for the post follows.
  expect(sent.map(([name]) => name)).toEqual(['getMyAdvertisingList'])
  expect(model.snacksCtrl.visible).toBe(true)
})

test('whoever opens the statistics of an advertisement sees how it is doing now', async () => {
  const { app, model } = startApplication({
    getMyAdvertisingList: [{ id: '7', currentViews: 200, archived: true }],
  })
  const { myAdsList, transactionsList } = model
  // The advertisement is already known, so `openTransaction` opens its statistics without loading
  // the list first, on the old count of 1.
  myAdsList.syncFromApi([{ id: '7', currentViews: 1 }])
  transactionsList.syncFromApi([{ id: '1', amount: -240, advertising: { post: { id: '7' } } }])
  for (const spent of transactionsList.list) await app.openTransaction(spent)
  // `openTransaction` does not wait for what the opened screen loads, so the new figures are
  // polled for.
  await expect.poll(() => myAdsList.get('7')).toMatchObject({ currentViews: 200, archived: true })
})
