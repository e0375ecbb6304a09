/*
 * Checks that the toast for a failed request sits just above the element at the bottom of the
 * screen instead of covering it. A table lists the situations, and one test is generated for each
 * entry. The test opens the entry's page, makes the given request fail, triggers it and then
 * measures the gap between the toast and the element.
 */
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

const ERROR_MESSAGE = 'خطای سیستم؛ لطفا با پشتیبانی میرولا تماس بگیرید.';

/** The button's name contains the amount only after the invoice has loaded. Before that, paying isn't possible. */
const payButton = (page: Page) => page.getByRole('button', { name: /^پرداخت 40,000/ });
const messageField = (page: Page) => page.getByRole('textbox');

async function sendMessage(page: Page) {
  // `fill` inserts the line breaks without pressing keys, so only the Enter below counts as a key
  // press.
  await messageField(page).fill('درد دارم\nاز دیروز\nزیر شکم');
  await messageField(page).press('Enter');
}

// `failingRequest` selects the request that fails, `triggerRequest` brings the page to the point
// of sending it, and `getElementBelowToast` finds the element that must stay uncovered.
for (const { elementName, path, failingRequest, triggerRequest, getElementBelowToast } of [
  {
    elementName: 'the pay button',
    path: '/clinic-checkout/R2',
    failingRequest: { path: '/api/payment/v1/ipg/bank/' },
    triggerRequest: (page: Page) => payButton(page).click(),
    getElementBelowToast: payButton,
  },
  {
    elementName: 'the message field of a chat',
    path: '/chat/R101',
    failingRequest: { path: '/api/chat/v4/posts' },
    triggerRequest: sendMessage,
    getElementBelowToast: messageField,
  },
  {
    elementName: 'the message field above an open keyboard',
    path: '/chat/R101',
    failingRequest: { path: '/api/chat/v4/posts' },
    async triggerRequest(page: Page) {
      // The chat has to be loaded before the visible area shrinks, as it would when a user taps
      // the field and the keyboard opens.
      await expect(messageField(page)).toBeVisible();
      await setVisualViewportHeight(page, 500);
      await sendMessage(page);
    },
    getElementBelowToast: messageField,
  },
  {
    elementName: 'the save button of a form',
    path: '/add-symptoms/2025-12-22',
    failingRequest: { path: '/api/v2/period/symptom/' },
    async triggerRequest(page: Page) {
      await page.getByRole('checkbox', { name: createTextPattern('آرام') }).click();
      await clickButton(page, 'ثبت علائم');
    },
    getElementBelowToast: (page: Page) => button(page, 'ثبت علائم'),
  },
  {
    elementName: 'the buttons of a survey',
    path: '/telehealth',
    failingRequest: { path: '/api/survey/v1/responses/1/next/' },
    async triggerRequest(page: Page) {
      await clickButton(page, 'ثبت نظر');
      // The index starts at 0, so this picks the fourth star.
      await page.getByTestId('filledStar').nth(3).click();
      await clickButton(page, 'بعدی');
    },
    getElementBelowToast: (page: Page) => button(page, 'بعدی'),
  },
  {
    elementName: 'a confirmation sheet',
    path: '/shop-saved/?type=WishList',
    failingRequest: { path: SHOP_API_PATH, operation: 'WishListRemoveProduct' },
    async triggerRequest(page: Page) {
      await clickButton(page, 'حذف لاک ناخن گیاهی');
      await clickButton(page, 'بله، حذفش کن');
    },
    getElementBelowToast: (page: Page) => page.getByRole('dialog').getByRole('button', { name: 'بستن' }),
  },
  {
    elementName: 'the tab bar',
    path: '/articles',
    failingRequest: { path: '/api/v2/insights/save/' },
    triggerRequest: (page: Page) => button(page, 'ذخیره').first().click(),
    getElementBelowToast: (page: Page) => page.getByRole('tablist'),
  },
  {
    elementName: 'the link of a story that was opened in the meantime',
    path: '/articles',
    failingRequest: { path: '/api/v2/insights/save/', delay: 3000 },
    // The delay of three seconds leaves time to change the tab and open the story. The error then
    // arrives while a different screen is showing than the one that sent the request.
    async triggerRequest(page: Page) {
      await button(page, 'ذخیره').first().click();
      await page.getByRole('tab', { name: 'سیکل' }).click();
      await clickButton(page, 'درد پریود');
      await page.getByTestId('story').getByRole('button', { name: 'بعدی' }).click();
    },
    getElementBelowToast: (page: Page) => page.getByRole('link', { name: 'تقویم من' }),
  },
])
  test(`the toast for a failed request appears above ${elementName}`, async ({ gateway, page, signIn }) => {
    await page.emulateMedia({ reducedMotion: 'reduce' });
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto(path);
    // Set after the page was opened, so that the failure hits the triggered request. An entry
    // could replace the method, but not the status, because that comes last.
    await gateway.overrideResponse({ method: 'POST', ...failingRequest, status: 400 });
    await triggerRequest(page);
    const message = page.getByTestId('Toast').getByText(createTextPattern(ERROR_MESSAGE));
    // The toast appears some time after the request and may still change its place, so both boxes
    // are measured again until the gap is right.
    await expect(async () => {
      const [toastBox, elementBox] = [
        await message.boundingBox(),
        await getElementBelowToast(page).boundingBox(),
      ];
      // The gap between the lower edge of the toast and the upper edge of the element. A toast at
      // 620 with a height of 48 above an element at 700 gives 700 - 620 - 48 = 32. If either is
      // missing, NaN fails both comparisons, and the measurement is repeated.
      const distance = toastBox && elementBox ? elementBox.y - toastBox.y - toastBox.height : Number.NaN;
      expect(distance).toBeGreaterThan(0);
      // Bars that are covered by a sheet or a modal must not push the toast further up.
      expect(distance).toBeLessThan(100);
    }).toPass({ timeout: 10_000 });
  });
