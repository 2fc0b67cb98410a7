import { Post } from './feed.ts'
import { entity, flag, list, number, type Of, record, text, time } from './shape.ts'

/** A points account; `balance` is in hundredths of a point. */
export const UserCash = record({ id: number, balance: number, base_balance: number, currency: text })
export type UserCash = Of<typeof UserCash>

export const Transaction = entity({
  inserted_at: time,
  amount: number,
  advertising: record({ is_banned: flag, post: Post }),
})
export type Transaction = Of<typeof Transaction>

/** A choice of points to buy; the amounts are in hundredths of a point. */
export const PaymentPackage = entity({
  name: text,
  amountTo: number,
  amountFrom: number,
  features: list(text),
  parentPackageId: text,
  active: flag,
})
export type PaymentPackage = Of<typeof PaymentPackage>

export const Payment = record({ iframeUrl: text })
export type Payment = Of<typeof Payment>
