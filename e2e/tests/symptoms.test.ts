import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const HOME = '/api/v2/period/';
const SYMPTOMS = `${HOME}symptom/`;
const SETTINGS = `${SYMPTOMS}settings/`;
const DAY = '2025-12-16';

const NOW = '2025-12-22T12:00:00+03:30';

test.beforeEach(({ signIn }) => signIn({ seed: 'cycle', now: NOW }));

const choice = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const submit = (page: Page) => page.getByRole('button', { name: 'ثبت علائم', exact: true });
test('a day follows what another device logs until she changes it', async ({
  comeBack,
  gateway,
  page,
  signIn,
}) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  const logElsewhere = (mood: number[]) => gateway.post(access, SYMPTOMS, { [DAY]: { mood } });
  await page.goto(`/add-symptoms/${DAY}`);
  await expect(choice(page, 'غمگین')).not.toBeChecked();

  await logElsewhere([4]);
  await comeBack('2025-12-22T12:02:00+03:30');
  await expect(choice(page, 'غمگین')).toBeChecked();
  await expect(submit(page)).toBeDisabled();

  await choice(page, 'آرام').click();
  await logElsewhere([5]);
  const before = (await gateway.requests('GET', HOME)).length;
  await comeBack('2025-12-22T12:04:00+03:30');
  await expect.poll(async () => (await gateway.requests('GET', HOME)).length).toBeGreaterThan(before);
  await expect(choice(page, 'آرام')).toBeChecked();
  await expect(choice(page, 'غمگین')).toBeChecked();
  await expect(choice(page, 'عصبانی')).not.toBeChecked();
});

test('she chooses what she is asked about', async ({ accessible, arrived, page, text }) => {
  await page.goto('/symptom-setting');
  const accept = page.getByRole('button', { name: 'تایید' });
  const group = (name: string) => page.getByRole('switch', { name });
  await expect(text('9 از 12 علامت فعال است')).toBeVisible();
  await accessible();

  await group('گوارش').click();
  await expect(text('8 از 12 علامت فعال است')).toBeVisible();
  await expect(accept).toBeEnabled();
  await group('گوارش').click();
  await expect(accept).toBeDisabled();

  await group('یادداشت').click();
  await group('پوست').click();
  await accept.click();
  const { body } = await arrived('POST', SETTINGS);
  expect(body.inactive_symptoms).toHaveLength(5);
  expect(body.inactive_symptoms).toEqual(expect.arrayContaining([2, 6]));

  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-22$/);
  await expect(page.getByRole('heading', { name: 'حال و احوال' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'پوست' })).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'یادداشت' })).toHaveCount(0);
});
