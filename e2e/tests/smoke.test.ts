import { expect, NOW, test } from '../fixtures.ts';

test('the app starts, and journeys can override responses and freeze the clock', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ now: NOW });
  await page.goto('/');
  await expect(page.getByRole('tab', { name: 'سیکل' })).toBeVisible();

  await gateway.overrideResponse({ path: 'v1/health/', status: 503 });
  await page.goto('/kit/healthCheck');
  await expect(page.getByTestId('answer')).toHaveText('503');
  await expect(page.getByTestId('clock')).toHaveText('2025-12-22T08:30:00.000Z');
  await page.reload();
  await expect(page.getByTestId('answer')).toHaveText('200');
});
