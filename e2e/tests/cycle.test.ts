import { expect, NOW, test } from '../journey.ts';

const HOME = '/api/v2/period/';

test('the days of her cycle are told as they are', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/kit/cycle');
  await expect(page.getByTestId('cycles')).toHaveText('26 31 28 28');
  await expect(page.getByTestId('state')).toHaveText('0 days late');
  await expect(text('10. 1 دی · 4 روز تا شروع تخمک‌گذاری · REGULAR')).toBeVisible();
});

test('a saved day shows at once and stays, also when her period is late', async ({
  arrived,
  clock,
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/kit/cycle');
  const today = page.getByTestId('20251222');
  await expect(page.getByTestId('state')).toHaveText('3 days late');

  await gateway.forget();
  await page.getByRole('button', { name: 'Log symptoms' }).click();
  await arrived('POST', `${HOME}symptom/`, { '2025-12-22': { mood: [2, 1], sleep_condition: [2] } });
  await expect(today).toContainText('حال و احوال: خوشحال · حال و احوال: آرام · خواب: کم‌خوابی');
  await expect(page.getByTestId('logged')).toHaveText('1');
  expect(await gateway.requests('GET', HOME)).toEqual([]);

  await clock('2025-12-23T08:00:00+03:30');
  await page.getByRole('button', { name: 'Read again' }).click();
  await expect(page.getByTestId('state')).toHaveText('4 days late');
  await expect(today).toContainText('حال و احوال: خوشحال');
});

test('what she changes comes back from the server', async ({ arrived, page, signIn }) => {
  await signIn({ seed: 'pregnant', now: NOW });
  await page.goto('/kit/cycle');
  await expect(page.getByTestId('state')).toHaveText('pregnant, 0 days late');
  await page.getByRole('button', { name: 'Log bleeding' }).click();
  await arrived('POST', HOME, { added: ['2025-12-22'], deleted: [] });
  await expect(page.getByTestId('state')).toHaveText('69 days late');
  await page.getByRole('button', { name: 'Pregnant' }).click();
  await arrived('PUT', '/api/v1/users/me/pregnancy/', { pregnant: true });
  await expect(page.getByTestId('state')).toHaveText('pregnant, 0 days late');
  await page.getByRole('button', { name: 'Hide the note' }).click();
  await arrived('POST', `${HOME}symptom/settings/`, { inactive_symptoms: [2] });
  await expect(page.getByTestId('groups')).not.toContainText('یادداشت');
});
