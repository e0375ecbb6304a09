import type { Page } from '@playwright/test';
import type { Gateway } from './gateway.ts';
import { textPattern } from './text.ts';

export const BANK = '/api/payment/v1/ipg/bank/';
export const PAYMENT_METHODS = '/api/payment/v1/payment-methods/';
export const WALLETS = '/api/payment/v1/wallets/';

/** The button that pays. Its name also says how much, and how. */
export const payButton = (page: Page) => page.getByRole('main').getByRole('button', { name: /^پرداخت/ });
export const walletSwitch = (page: Page) =>
  page.getByRole('switch', { name: textPattern('استفاده از کیف پول', { exact: false }) });
export const methodRadio = (page: Page, name: string) =>
  page.getByRole('radio', { name: textPattern(name, { exact: false }) });

/** What the server says that her wallet holds. */
export async function getWalletBalance(gateway: Gateway, access: string) {
  const headers = { authorization: `Bearer ${access}` };
  const answer = await fetch(gateway.origin + WALLETS, { headers });
  return (await answer.json())[0].balance;
}
