import type { Page } from '@playwright/test';
import type { Gateway } from './gateway.ts';
import { loose } from './text.ts';

export const BANK = '/api/payment/v1/ipg/bank/';
export const METHODS = '/api/payment/v1/payment-methods/';
export const WALLETS = '/api/payment/v1/wallets/';

/** The button that pays. Its name also says how much, and how. */
export const pay = (page: Page) => page.getByRole('main').getByRole('button', { name: /^پرداخت/ });
export const wallet = (page: Page) =>
  page.getByRole('switch', { name: loose('استفاده از کیف پول', { exact: false }) });
export const method = (page: Page, name: string) =>
  page.getByRole('radio', { name: loose(name, { exact: false }) });

/** What the server says that her wallet holds. */
export async function balance(gateway: Gateway, access: string) {
  const headers = { authorization: `Bearer ${access}` };
  const answer = await fetch(gateway.origin + WALLETS, { headers });
  return (await answer.json())[0].balance;
}
