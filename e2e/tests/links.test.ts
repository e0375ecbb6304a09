import type { Locator, Page } from '@playwright/test';
import { expect, test } from '../fixtures.ts';

test.use({ viewport: { width: 1440, height: 900 } });

/** Opens a link in a new tab and returns the tab's path. */
async function openInNewTab(page: Page, link: Locator) {
  const [tab] = await Promise.all([
    page.context().waitForEvent('page'),
    link.click({ modifiers: ['ControlOrMeta'] }),
  ]);
  await tab.waitForURL(/localhost/);
  const { pathname, search } = new URL(tab.url());
  await tab.close();
  return pathname + search;
}

const getPath = (page: Page) => page.evaluate(() => location.pathname + location.search);

// A row for each kind of card or link. `link` is the beginning of its name.
for (const { path, link: linkName } of [{ path: '/articles', link: /^5 باور نادرست/ }])
  test(`on ${path}, the link ${linkName} opens the same page in a new tab and in this one`, async ({
    page,
    signIn,
  }) => {
    await signIn();
    await page.goto(path);
    const link = page.getByRole('link', { name: linkName }).first();
    const newTabPath = await openInNewTab(page, link);
    expect(await getPath(page)).toBe(path);
    // This mark disappears if the browser loads the app anew.
    await page.evaluate(() => Object.assign(window, { isSamePage: true }));
    await link.click();
    await expect.poll(() => getPath(page)).toBe(newTabPath);
    expect(await page.evaluate(() => 'isSamePage' in window)).toBe(true);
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
  await page.mouse.move(box.x + box.width - 2, box.y + 10);
  await page.mouse.down();
  await page.mouse.move(box.x + box.width - 100, box.y + 10, { steps: 5 });
  await page.mouse.up();
  expect(await page.evaluate(() => String(getSelection()))).toMatch(/باور/);
  expect(await getPath(page)).toBe('/articles');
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
    await expect(link).toBeVisible();
    await expect(link).not.toHaveAttribute('href');
  });
});
