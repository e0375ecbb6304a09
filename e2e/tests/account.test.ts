import { expect, test } from '../journey.ts';

const UNREAD = '/api/v1/notification/unread_notifications_count/';

test('the account behind the screens', async ({ gateway, page, signIn, arrived }) => {
  const { refresh } = await signIn();
  await gateway.control('POST', 'account', { flags: ['hideHome'] });
  await gateway.script({ method: 'POST', path: 'v1/accounts/logout/', status: 400, body: {} });
  await page.goto('/kit/account');
  await expect(page.getByTestId('profile')).toHaveText('09123456789');
  await expect(page.getByTestId('flags')).toHaveText('hideHome');

  await expect(page.getByTestId('unread')).toHaveText('3');
  await page.getByText('Read all').click();
  await expect(page.getByTestId('unread')).toHaveText('0');
  expect(await gateway.requests('GET', UNREAD)).toHaveLength(1);

  await page.getByText('Sign out').click();
  await arrived('POST', '/api/v1/accounts/logout/', { account_id: 1, device_token: '', refresh });
  await expect(page.getByTestId('session')).toHaveText('signed in');
  await page.reload();
  await expect(page.getByTestId('profile')).toHaveText('09123456789');
});
