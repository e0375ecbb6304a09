import type { Page } from '@playwright/test';
import type { Gateway } from './gateway.ts';
import { createTextPattern } from './text.ts';

export const BANK_PAYMENT_PATH = '/api/payment/v1/ipg/bank/';
export const PAYMENT_METHODS_PATH = '/api/payment/v1/payment-methods/';
export const WALLETS_PATH = '/api/payment/v1/wallets/';

/** The button's name starts with "پرداخت" (pay). The amount and the payment method can follow. */
export const payButton = (page: Page) => page.getByRole('main').getByRole('button', { name: /^پرداخت/ });
export const walletSwitch = (page: Page) =>
  page.getByRole('switch', { name: createTextPattern('استفاده از کیف پول', { exact: false }) });
export const paymentMethodRadio = (page: Page, methodName: string) =>
  page.getByRole('radio', { name: createTextPattern(methodName, { exact: false }) });

export async function getWalletBalance(gateway: Gateway, accessToken: string) {
  const headers = { authorization: `Bearer ${accessToken}` };
  const response = await fetch(gateway.origin + WALLETS_PATH, { headers });
  return (await response.json())[0].balance;
}
