export { payment } from './payment.ts';
export { paymentWallets } from './wallets.ts';
