/*
 * Shows the screens for points, payment, transactions and the calendar in their various states.
 * Most samples first write to the application's shared model through after and Prepared, then draw
 * the real screen, which reads that model as usual. The payment sample needs no such step, as its
 * checkout comes through the route.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useState } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { Checkout } from '../../models/points/Checkout'
import { locale } from '../../translations'
import { CalendarScreen } from './CalendarScreen'
import { PaymentScreen } from './PaymentScreen'
import { PointsScreen } from './PointsScreen'
import { TransactionsScreen } from './TransactionsScreen'

const photo = addressOf(require('../../../backend/media/stories/02.jpg'))

const texts: Record<string, string> = {
  ru: 'Два кофе, две булочки и столик у окна, всю неделю.',
  ar: 'قهوتان وكعكتان وطاولة قرب النافذة، طوال الأسبوع.',
}
/**
 * Any language but Russian and Arabic falls back to the English text.
 */
const textOf = () => texts[locale] ?? 'Two coffees, two buns and the table by the window, all week.'

/**
 * The packages form a chain by parentPackageId: the third names the second as its parent, and the
 * second the first.
 */
const packages: Wire.PaymentPackage[] = [
  {
    id: '1',
    name: 'functions.basic',
    amountFrom: 49_900,
    amountTo: 2100,
    active: true,
    features: ['card.map', 'business.profiles.maintain'],
  },
  {
    id: '2',
    name: 'functions.advanced',
    amountFrom: 149_950,
    amountTo: 500_000,
    features: ['advertisements.places', 'preroll.disabling'],
    parentPackageId: '1',
  },
  {
    id: '3',
    name: 'functions.professional',
    amountFrom: 499_900,
    amountTo: 1_000_000,
    features: ['individual.conditions'],
    parentPackageId: '2',
  },
]

/**
 * Read once, so all days below count from the same date. Day 0 is the last of the month before: in
 * May, day 0 is 30 April and day -40 is 21 March. Noon keeps the entries well away from the change
 * of day.
 */
const today = new Date()
/** Days of this month, and of earlier ones below 1. */
const onDay = (day: number) => new Date(today.getFullYear(), today.getMonth(), day, 12).toISOString()

/**
 * The id serves both the transaction and its post. A post in more replaces the default one as a
 * whole, so it has to repeat the id and the description.
 */
const spent = (id: string, day: number, more?: Partial<NonNullable<Wire.Transaction['advertising']>>) => ({
  id,
  amount: -1240,
  inserted_at: onDay(day),
  advertising: { post: { id, description: textOf() }, ...more },
})

/**
 * Two entries share the first of the month, one falls on the day before and one 40 days before
 * that, so the history spans several days and months. It holds one payment in, a post with a
 * picture and one marked as banned.
 */
const fillHistory = ({ transactionsList }: Root) =>
  transactionsList.syncFromApi([
    { id: '1', amount: 50_000, inserted_at: onDay(1) },
    spent('2', 1, {
      post: {
        id: '2',
        description: textOf(),
        attachments: [{ id: '9', original: photo, mime_type: 'image/jpeg' }],
      },
    }),
    spent('3', 0),
    spent('4', -40, { is_banned: true }),
  ])

/**
 * The initializer of useState runs before the children render, so the screen finds the model ready
 * at its first render; an effect would come too late for that. runInAction lets observers see the
 * changes as one step.
 */
const Prepared = ({ prepare, children }: { prepare(model: Root): void; children: ReactNode }) => {
  useState(() => runInAction(() => prepare(appProvider.application.model)))
  return children
}

/**
 * Returns a function, so the model is touched when the sample is drawn and not when the samples
 * are listed.
 */
const after = (prepare: (model: Root) => void, screen: ReactNode) => () => (
  <Prepared prepare={prepare}>{screen}</Prepared>
)

/**
 * The start of the day in local time, while onDay gives noon.
 */
const midnight = (day: number) => new Date(today.getFullYear(), today.getMonth(), day).getTime()

/**
 * The page is held in the address itself, so it loads without a server.
 */
const checkout = new Checkout('data:text/html,<h1>The shop</h1><p>Your card, please.')

/**
 * The empty and the full sample of Points offer the same packages and differ in the second
 * argument of setOffer alone.
 */
export const samples: Samples = {
  Points: {
    empty: after(({ paymentController }) => paymentController.setOffer(packages, []), <PointsScreen />),
    loading: after(({ paymentController }) => paymentController.setLoading(true), <PointsScreen />),
    failed: after(({ paymentController }) => paymentController.setFailed(true), <PointsScreen />),
    full: after(({ paymentController }) => paymentController.setOffer(packages, ['one']), <PointsScreen />),
  },
  Payment: {
    // The shop would have reported itself.
    failed: () => <PaymentScreen route={{ params: { checkout } }} />,
  },
  Transactions: {
    empty: after(() => {}, <TransactionsScreen />),
    loading: after(({ transactionsList }) => transactionsList.setLoading(true), <TransactionsScreen />),
    failed: after(({ transactionsList }) => transactionsList.setFailed(true), <TransactionsScreen />),
    full: after(fillHistory, <TransactionsScreen />),
  },
  'Transactions of a day': {
    empty: after(
      model => {
        fillHistory(model)
        // The history has entries on days 1, 0 and -40, so none falls on day -20 and the list for
        // that day is empty although the history is not.
        model.transactionsList.calendar.setChosenDates(midnight(-20))
      },
      <TransactionsScreen />,
    ),
  },
  Calendar: {
    empty: after(() => {}, <CalendarScreen />),
    full: after(
      ({ transactionsList: { calendar } }) => {
        // Two calls stand for two presses, the 5th and then the 14th, through the same method that
        // the calendar screen uses for a press.
        calendar.setChosenDates(midnight(5))
        calendar.setChosenDates(midnight(14))
      },
      <CalendarScreen />,
    ),
  },
}
