import { encodeUrl, type Id } from '../client/path';

export const PAYMENT_URLS = {
  PAYMENT_METHODS: () => 'payment/v1/payment-methods/',
  PAYMENT_WALLET: 'payment/v1/wallet/',
  PAYMENT_WALLETS: 'payment/v1/wallets/',
  TRANSACTION: 'payment/v1/wallet/transactions/',
  PAYMENT_DISCOUNT_VERIFY: 'payment/v1/discount/verify_code/',
  PAYMENT_IPG: (id: Id) => encodeUrl`payment/v1/ipg/${id}/`,
};
