/*
 * Builds the checkout page and the page shown after it; the two links are relative, so "success"
 * and "fail" must be served beside the checkout's own path.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { page } from './page.ts'

/**
 * Hundredths become whole units with English grouping: 123450 gives "1,234.5", and a missing
 * amount gives "0".
 */
const amount = (hundredths = 0) => (hundredths / 100).toLocaleString('en')

/** Where points are paid for. No money moves: the buyer chooses how it ends. */
export const checkoutPage = (paymentId: string, { amountFrom, amountTo }: Wire.PaymentPackage): string =>
  page({
    title: 'Checkout',
    body: `<h1>${amount(amountTo)} points</h1>
<p>To pay: <b>${amount(amountFrom)} ₽</b></p>
<a class="action main" href="success?id=${paymentId}">Pay</a>
<a class="action" href="fail?id=${paymentId}">Decline the payment</a>
<p class="quiet">This is the checkout of the local backend. Nothing is charged.</p>`,
  })

export const paymentEndPage = (paid: boolean): string =>
  page({ title: 'Checkout', body: `<h1>${paid ? 'Paid. Thank you!' : 'The payment was declined.'}</h1>` })
