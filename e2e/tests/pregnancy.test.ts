/*
 * Browser tests of pregnancy mode against a backend whose answers the gateway fixture can replace.
 * One test turns the mode on, through a failed request and then a successful one, and follows the
 * effect to the home page and the calendar; the other hides the shop and looks at what the
 * pregnancy page still links to.
 */
import { expect, NOW, test } from '../fixtures.ts';

const PREGNANCY_PATH = '/api/v1/users/me/pregnancy/';

test('turning on pregnancy mode removes all predictions from the calendar', async ({
  checkAccessibility,
  expectRequest,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'stale', now: NOW });
  await page.goto('/home');
  await page.getByRole('button', { name: 'ثبت بارداری' }).click();
  const activateButton = page.getByRole('button', { name: 'فعال‌سازی وضعیت بارداری' });
  // This override answers one request only. The second click below sends the same PUT and succeeds
  // without clearing anything.
  await gateway.overrideResponse({ method: 'PUT', path: PREGNANCY_PATH, status: 500 });
  await activateButton.click();
  await expect(text('مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.')).toBeVisible();
  await expect(text('می‌خوای «وضعیت بارداری» رو فعال کنی؟')).toBeVisible();
  await checkAccessibility();

  await activateButton.click();
  await expectRequest('PUT', PREGNANCY_PATH, { pregnant: true });
  await expect(text('وضعیت بارداری فعال شد!')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'وضعیت بارداری فعاله!', level: 2 })).toBeVisible();
  await expect(page.getByRole('main').getByRole('button', { name: 'ثبت پریود' }).last()).toBeVisible();
  await page.goto('/calendar');
  await page.getByRole('button', { name: 'ماه بعد' }).click();
  // A day of the next month proves that the calendar has rendered. Without it, the count of 0
  // below would also pass on an empty page.
  await expect(page.getByRole('button', { name: / 15 بهمن/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /پیش‌بینی/ })).toHaveCount(0);
});

test('if the shop is hidden, the pregnancy page links only to the clinic', async ({
  gateway,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await gateway.callControlApi('POST', 'account', { flags: ['hideECommerce'] });
  await page.goto('/pregnancy');
  const cards = page.getByRole('main').getByRole('link');
  await expect(cards).toHaveCount(1);
  await cards.click();
  await expect(page).toHaveURL(/\/telehealth$/);
});
