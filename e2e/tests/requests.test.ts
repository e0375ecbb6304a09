import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const NOTES = '/api/v1/kit/notes/';
const COUNT = `${NOTES}count/`;
const REFRESH = '/api/v1/accounts/login/refresh/';

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click();

/** Opens the part and waits until all that it reads by itself has come. */
async function open(page: Page) {
  await page.goto('/kit/requests');
  await expect(page.getByTestId('notes')).toHaveText('40 of 50');
  await expect(page.getByTestId('Two')).toContainText('50 notes');
}

test('five reads with an expiring token renew the session once', async ({ gateway, page, signIn, clock }) => {
  const { access } = await signIn({ now: '2025-12-22T12:00:00+03:30' });
  await open(page);
  await clock('2025-12-22T12:59:50+03:30');
  await gateway.forget();

  await press(page, 'Read five times');
  await expect(page.getByTestId('results')).toHaveText(Array(5).fill('read 200').join(', '));
  const [refresh, ...reads] = await gateway.requests();
  expect(refresh?.path).toBe(REFRESH);
  expect(refresh?.headers.authorization).toBe(`Bearer ${access}`);
  expect(reads.map(({ path }) => path)).toEqual(Array(5).fill(COUNT));
  const tokens = new Set(reads.map(({ headers }) => headers.authorization));
  expect(tokens.size).toBe(1);
  expect(tokens).not.toContain(`Bearer ${access}`);
});
