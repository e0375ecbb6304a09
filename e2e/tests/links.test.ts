/*
 * Checks that links behave like those of an ordinary website, although the app handles a plain
 * click itself without loading the page again. For each row of the table, the path from a new tab
 * is the reference for the click in the same tab. Further tests cover links to other websites,
 * text selection with the mouse, and touch screens, where links have no URL.
 */
import type { Locator, Page } from '@playwright/test';
import { expect, NOW, test } from '../fixtures.ts';
import { toGlobalId } from '../shop.ts';

test.use({ viewport: { width: 1440, height: 900 } });

/** Opens a link in a new tab and returns the tab's path. */
async function openInNewTab(page: Page, link: Locator) {
  // Wait for the tab and click at the same time, because the tab could open before a later wait
  // begins.
  const [tab] = await Promise.all([
    page.context().waitForEvent('page'),
    link.click({ modifiers: ['ControlOrMeta'] }),
  ]);
  // A new tab can start with an empty address. Only its URL is needed, so don't wait for the
  // content to load.
  await tab.waitForURL(/localhost/, { waitUntil: 'commit' });
  const { pathname, search } = new URL(tab.url());
  await tab.close();
  return pathname + search;
}

/**
 * Reads the address inside the page, without the origin, in the same form that openInNewTab
 * returns.
 */
const getPath = (page: Page) => page.evaluate(() => location.pathname + location.search);

// A row for each kind of card or link. `link` is a part of its name.
for (const { path, link: linkName } of [
  { path: '/home', link: /^پیشنهاد میرولا/ },
  { path: '/pregnancy', link: /^خرید از فروشگاه/ },
  { path: '/articles', link: /^5 باور نادرست/ },
  { path: '/article-details/7', link: /^سارا خیلی ساده/ },
  { path: '/add-article-comment/7', link: /^تکمیل اطلاعات/ },
  { path: '/community', link: /^پرسش خصوصی/ },
  { path: '/community', link: /^بارداری/ },
  { path: '/community', link: /^پرسش از متخصص/ },
  { path: '/community', link: /^هفته‌ی سلامت/ },
  { path: '/community-post/101', link: /^دکتر مریم رضایی/ },
  { path: '/telehealth', link: /^اسلاید 1/ },
  { path: '/telehealth', link: /^مشاهده همه/ },
  { path: '/telehealth', link: /^زنان و زایمان/ },
  { path: '/telehealth', link: /^امتیاز/ },
  { path: '/doctor-categories/1', link: /^سلامت زنان/ },
  { path: '/doctors/12', link: /سارا محمدی/ },
  { path: '/doctorCollection/2025', link: /سارا محمدی/ },
  { path: '/doctor-search', link: /سارا محمدی/ },
  { path: '/my-reservations', link: /^در انتظار شروع/ },
  { path: '/chat/R104', link: /^https:/ },
  { path: '/shop', link: /^بهداشت بانوان/ },
  { path: '/product-categories', link: /^آرایشی و بهداشتی/ },
  { path: `/nested-product-categories/${toGlobalId('Category:1')}`, link: /^عطر و اسپری/ },
  { path: `/products/category/${toGlobalId('Category:2')}`, link: /^مراقبت از پوست و مو/ },
  { path: `/products/category/${toGlobalId('Category:2')}`, link: /لاک ناخن گیاهی/ },
  { path: encodeURI('/product-search?query=لاک&facetFilter=category:مراقبت روزانه'), link: /^دسته/ },
  { path: `/product/${toGlobalId('Product:101')}`, link: /^ماه‌برگ/ },
  { path: '/my-orders', link: /^سفارش SH-1080/ },
  { path: '/order-details/SH-1077', link: /^لوسیون بدن بابونه/ },
  { path: '/shop-saved/?type=WishList', link: /^لاک ناخن گیاهی/ },
])
  test(`on ${path}, the link ${linkName} opens the same page in a new tab and in this one, and has the focus after Back`, async ({
    page,
    signIn,
  }) => {
    await page.addInitScript(() => localStorage.setItem('community_terms', '[1]'));
    await signIn({ now: NOW });
    await page.goto(path);
    const link = page.getByRole('link', { name: linkName }).first();
    await expect(link).toBeVisible();
    // HTML allows no other control inside a link.
    await expect(page.locator('a').locator('a, button, input, [role=button], [role=link]')).toHaveCount(0);
    const newTabPath = await openInNewTab(page, link);
    // Opening the new tab must leave this one where it was.
    expect(await getPath(page)).toBe(path);
    // This mark disappears if the browser loads the app again.
    await page.evaluate(() => Object.assign(window, { isSamePage: true }));
    await link.click();
    await expect.poll(() => getPath(page)).toBe(newTabPath);
    // The mark is still there, so the app changed the page without a reload.
    expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
    await page.goBack();
    await expect(link).toBeFocused();
  });

test('a link to another website has its URL', async ({ page }) => {
  await page.goto('/join');
  await expect(page.getByRole('link')).toHaveAttribute('href', /^https:.+\/terms$/);
});

test('dragging the mouse over the text of a card selects the text and opens nothing', async ({
  page,
  signIn,
  text,
}) => {
  await signIn();
  await page.goto('/articles');
  const title = text('5 باور نادرست درباره تنبلی تخمدان');
  const box = await title.boundingBox();
  if (!box) throw new Error('The title is not visible.');
  // Persian text starts at the right edge. The drag begins 2 pixels inside it and goes 98 pixels
  // to the left, across the first words.
  await page.mouse.move(box.x + box.width - 2, box.y + 10);
  await page.mouse.down();
  await page.mouse.move(box.x + box.width - 100, box.y + 10, { steps: 5 });
  await page.mouse.up();
  expect(await page.evaluate(() => String(getSelection()))).toMatch(/باور/);
  expect(await getPath(page)).toBe('/articles');
  // Drag the selected text away. Browsers then send no "mouseup" event.
  await page.mouse.move(box.x + box.width - 40, box.y + 10);
  // This point is 40 pixels from the right edge, inside the selected part from 2 to 100. The
  // browser therefore drags the text instead of starting a new selection.
  await page.mouse.down();
  await page.mouse.move(box.x, box.y + 200, { steps: 5 });
  await page.mouse.up();
  // Without a value, toHaveAttribute checks only that the attribute exists. The link must still
  // have its URL after the drag, even though no "mouseup" event came.
  await expect(page.getByRole('link').filter({ has: title })).toHaveAttribute('href');
});

test.describe('with a finger as the main pointer', () => {
  test.use({ hasTouch: true, isMobile: true, viewport: { width: 390, height: 844 } });

  test('links have no URL, so that a long press does not open the menu of the browser', async ({
    page,
    signIn,
  }) => {
    await signIn();
    await page.goto('/articles');
    const link = page.getByRole('link', { name: /^5 باور نادرست/ });
    // Wait for the link first, so the next check looks at a rendered card.
    await expect(link).toBeVisible();
    await expect(link).not.toHaveAttribute('href');
  });
});
