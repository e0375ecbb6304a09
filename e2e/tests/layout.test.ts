import type { Page } from '@playwright/test';
import { expect, test } from '../journey.ts';

const CLINIC = '/api/telehealth/v1/homepage/layout/telehealth-homepage-v2/';
const rowsOf = (section: number) => `/api/layout/v1/blocks/${section}/`;
const CATEGORIES = rowsOf(12);

const slide = (page: Page, number: number) =>
  page.getByRole('link', { name: `اسلاید ${number} از 3`, exact: true });

test('a block that fails is tried again by itself, and one of a later version stays away', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access } = await signIn();
  const answer = await fetch(gateway.origin + CLINIC, { headers: { authorization: `Bearer ${access}` } });
  const sections = [
    ...(await answer.json()),
    { id: 99, section_type: 'Carousel', fetch_url: 'v1/kit/notes/' },
  ];
  await gateway.script({ path: CLINIC, body: sections });
  await gateway.script({ path: CATEGORIES, status: 500, times: 100 });
  const warnings: string[] = [];
  page.on('console', (message) => {
    if (message.type() === 'warning') warnings.push(message.text());
  });

  await page.goto('/kit/layout/telehealth');
  const again = page.getByRole('button', { name: 'تلاش مجدد' });
  await expect(again).toHaveCount(1);
  await expect(text('تخصص‌ها')).toBeVisible();
  await expect(slide(page, 1)).toBeVisible();
  await expect(text('محرمانه و امن')).toBeVisible();
  await expect(page.getByRole('link', { name: 'مشاوره‌ی پیش از بارداری' })).toBeVisible();
  await expect(page.getByRole('alert')).toHaveCount(0);
  expect(warnings).toEqual(['Warning: Unknown block type "Carousel"']);

  // On its way it keeps its button, which answers once.
  await gateway.heal();
  await gateway.forget();
  await gateway.script({ path: CATEGORIES, delay: 1000 });
  await again.dblclick();
  await expect(again).toHaveAttribute('aria-busy', 'true');
  await expect(page.getByRole('link', { name: 'زنان و زایمان' })).toBeVisible();
  await expect(again).toHaveCount(0);
  expect(
    (await gateway.requests('GET')).map(({ path }) => path).filter((path) => /layout/.test(path)),
  ).toEqual([CATEGORIES]);
});
