import type { Page } from '@playwright/test';
import {
  button,
  clickButton,
  createTextPattern,
  expect,
  NOW,
  setVisualViewportHeight,
  test,
} from '../fixtures.ts';
import { SHOP_API_PATH } from '../shop.ts';

const FAILURE = 'خطای سیستم؛ لطفا با پشتیبانی میرولا تماس بگیرید.';

/** Its name says how much, once that is known. */
const pay = (page: Page) => page.getByRole('button', { name: /^پرداخت 40,000/ });
const field = (page: Page) => page.getByRole('textbox');

async function send(page: Page) {
  await field(page).fill('درد دارم\nاز دیروز\nزیر شکم');
  await field(page).press('Enter');
}

for (const { where, at, fails, ask, bar } of [
  {
    where: 'the button that pays',
    at: '/clinic-checkout/R2',
    fails: { path: '/api/payment/v1/ipg/bank/' },
    ask: (page: Page) => pay(page).click(),
    bar: pay,
  },
  {
    where: 'the field of a chat, which takes her text back',
    at: '/chat/R101',
    fails: { path: '/api/chat/v4/posts' },
    ask: send,
    bar: field,
  },
  {
    where: 'that field above the keyboard',
    at: '/chat/R101',
    fails: { path: '/api/chat/v4/posts' },
    async ask(page: Page) {
      await expect(field(page)).toBeVisible();
      await setVisualViewportHeight(page, 500);
      await send(page);
    },
    bar: field,
  },
  {
    where: 'the button that saves a form',
    at: '/add-symptoms/2025-12-22',
    fails: { path: '/api/v2/period/symptom/' },
    async ask(page: Page) {
      await page.getByRole('checkbox', { name: createTextPattern('آرام') }).click();
      await clickButton(page, 'ثبت علائم');
    },
    bar: (page: Page) => button(page, 'ثبت علائم'),
  },
  {
    where: 'the buttons of a survey',
    at: '/telehealth',
    fails: { path: '/api/survey/v1/responses/1/next/' },
    async ask(page: Page) {
      await clickButton(page, 'ثبت نظر');
      await page.getByTestId('filledStar').nth(3).click();
      await clickButton(page, 'بعدی');
    },
    bar: (page: Page) => button(page, 'بعدی'),
  },
  {
    where: 'a sheet that asks',
    at: '/shop-saved/?type=WishList',
    fails: { path: SHOP_API_PATH, operation: 'WishListRemoveProduct' },
    async ask(page: Page) {
      await clickButton(page, 'حذف لاک ناخن گیاهی');
      await clickButton(page, 'بله، حذفش کن');
    },
    bar: (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'بستن' }),
  },
  {
    where: 'the tabs',
    at: '/articles',
    fails: { path: '/api/v2/insights/save/' },
    ask: (page: Page) => button(page, 'ذخیره').first().click(),
    bar: (page: Page) => page.getByRole('tablist'),
  },
  {
    where: 'the link of a story, which she has opened meanwhile',
    at: '/articles',
    fails: { path: '/api/v2/insights/save/', delay: 3000 },
    async ask(page: Page) {
      await button(page, 'ذخیره').first().click();
      await page.getByRole('tab', { name: 'سیکل' }).click();
      await clickButton(page, 'درد پریود');
      await page.getByTestId('story').getByRole('button', { name: 'بعدی' }).click();
    },
    bar: (page: Page) => page.getByRole('link', { name: 'تقویم من' }),
  },
])
  test(`a message about a failed request stands above ${where}`, async ({ gateway, page, signIn }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto(at);
    await gateway.overrideResponse({ method: 'POST', ...fails, status: 400 });
    await ask(page);
    const message = page.getByTestId('Toast').getByText(createTextPattern(FAILURE));
    await expect(async () => {
      const [told, held] = [await message.boundingBox(), await bar(page).boundingBox()];
      const distance = told && held ? held.y - told.y - told.height : Number.NaN;
      expect(distance).toBeGreaterThan(0);
      // Bars that lie beneath a sheet or a modal don't lift it.
      expect(distance).toBeLessThan(100);
    }).toPass({ timeout: 10_000 });
  });
