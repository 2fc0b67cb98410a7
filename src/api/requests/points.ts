/*
 * Reads balances, transactions and payment options and starts payments, with v1 serving the user's
 * own cash account and monetization the rest.
 */
import { Payment, PaymentPackage, Transaction, UserCash } from '../records/points'
import { anything } from '../records/shape'
import { many, monetization, one, path, request, v1 } from '../request'

type ById = { id: string }

/**
 * getUserCash4Ads receives a list but hands out its first account, so an empty list gives
 * undefined and callers must be ready for that.
 */
export const pointsRequests = {
  getUserCash: request(() => v1.get('/users/me/cash_account'), one(UserCash)),
  getUserCash4Ads: request(
    () => monetization.get('/cash/accounts'),
    answer => many(UserCash)(answer).at(0),
  ),
  getTransactions: request(
    ({ id }: ById) => v1.get(path`/users/me/cash_accounts/${id}/transactions`),
    many(Transaction),
  ),
  getAvailableGateways: request(() => monetization.get('/payment/gateways'), many(anything)),
  getPaymentPackages: request(() => monetization.get('/payment/packages'), many(PaymentPackage)),
  createNewPayment: request(
    ({ paymentPackageId }: { paymentPackageId: string }) =>
      monetization.post('/payment', { paymentPackageId }),
    one(Payment),
  ),
}
