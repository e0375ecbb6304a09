import type { PageName } from '@mirvela/navigation/src/pages';
import type { Page } from '@playwright/test';
import { expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** Where each screen stands. The others are only ever led to. */
const ADDRESSES: Record<Exclude<PageName, 'Splash' | 'MainTab' | 'ECommerceRemindMe'>, string> = {
  NoInternet: '/no-internet',
  Update: '/update',
  Join: '/join',
  Verify: '/verify/09123456789/phone',
  Home: '/home',
  ECommerce: '/shop',
  Telehealth: '/telehealth',
  Community: '/community',
  Articles: '/articles',
  Browser: '/browser/faq/1',
  BrowserLink: '/browser-link/x',
  Onboarding: '/onboarding/false',
  AddSymptoms: '/add-symptoms',
  Profile: '/profile',
  EditProfile: '/edit-profile',
  EditCycleInfo: '/edit-cycle-info',
  Notifications: '/notifications',
  Calendar: '/calendar',
  EditCalendar: '/edit-calendar',
  FrequentSymptoms: '/frequent-symptoms',
  AboutUs: '/about-us',
  Faq: '/faq',
  Support: '/support',
  ArticleComments: '/article-comments/7',
  AddArticleComment: '/add-article-comment/7',
  ArticleDetails: '/article-details/7',
  Reminders: '/reminders',
  Story: '/story/1',
  AddToHomeScreen: '/add-to-home-screen',
  ReminderDetails: '/reminder-details/1',
  SymptomSetting: '/symptom-setting',
  Partner: '/partner',
  Pregnancy: '/pregnancy',
  CommunityCategory: '/community-category/period',
  CommunityPost: '/community-post/101',
  CommunityFaq: '/community-faq/101/7',
  CommunityThreadDetail: '/community-thread/501',
  CommunityCollection: '/community-collection/13',
  Chat: '/chat/R101',
  Doctors: '/doctors/12',
  CollectionDoctors: '/doctorCollection/2025',
  ClinicCheckout: '/clinic-checkout/R2',
  CreateReservation: '/create-reservation/41/12',
  MyReservations: '/my-reservations/',
  Transactions: '/transactions',
  AfterBank: '/after-bank/telehealth/R101',
  ProductPDP: `/product/${toGlobalId('Product:14')}`,
  DoctorDetail: '/doctor-detail/12/5',
  OrderDetails: '/order-details/SH-1077',
  Shipping: '/basket-shipment',
  AssignBasket: '/assign-basket/x',
  MyOrders: '/my-orders',
  AddEditAddressDetail: '/address-detail/1',
  Basket: '/basket',
  DoctorCategories: '/doctor-categories/0',
  ProductCategories: '/product-categories',
  NestedProductCategories: `/nested-product-categories/${toGlobalId('Category:1')}`,
  Analysis: '/analysis',
  Products: `/products/category/${toGlobalId('Category:1')}`,
  MyAddresses: '/my-addresses',
  ProductSearch: '/product-search',
  ECommerceCheckout: '/shop-checkout',
  ECommerceSaved: '/shop-saved/',
  PartnerQuizResult: '/partner-quiz-result/39',
  DoctorSearch: '/doctor-search',
  Assist: '/assist',
};

/** All that she reads or hears of a page. */
async function textsOf(page: Page) {
  const shown = await page.locator('body').innerText();
  const named = page.locator('[aria-label], [alt], input, textarea');
  const names = await named.evaluateAll((elements) =>
    elements.flatMap((element) => [
      element.getAttribute('aria-label') ?? '',
      element.getAttribute('alt') ?? '',
      (element as HTMLInputElement).value ?? '',
    ]),
  );
  return [...shown.split('\n'), ...names];
}

/** The same when all of it has come: nothing turns, and nothing changes any more. */
async function settledTexts(page: Page) {
  let texts: string[] = [];
  await expect(async () => {
    const before = texts;
    texts = await textsOf(page);
    expect(texts.join('').length, page.url()).toBeGreaterThan(0);
    expect(texts, page.url()).toEqual(before);
    await expect(page.locator(SPINNER), page.url()).toHaveCount(0, { timeout: 1 });
  }).toPass({ intervals: [500], timeout: 30_000 });
  return texts;
}

/** So many different things are pressed on a screen, and on the sheets that open. */
const PRESSES = 8;
const ENDS_THE_VISIT = /بازگشت|خروج/;

/** Ticks, opens and saves what is there, as long as the screen stays. */
async function pressThrough(page: Page, look: () => Promise<void>) {
  const address = page.url();
  const pressed = new Set<string>();
  const all = page.getByRole('checkbox').or(page.getByRole('button')).filter({ visible: true });
  while (pressed.size < PRESSES && page.url() === address) {
    const names = await all.evaluateAll((controls) =>
      controls.map((control) => control.getAttribute('aria-label') ?? control.textContent ?? ''),
    );
    const next = names.findIndex((name) => !pressed.has(name) && !ENDS_THE_VISIT.test(name));
    if (next < 0) return;
    pressed.add(names[next] ?? '');
    // What has gone meanwhile, or lies beneath something else, is left out.
    await all
      .nth(next)
      .click({ timeout: 500 })
      .catch(() => undefined);
    await look();
  }
}

const SPINNER = '[role=progressbar]:not([aria-valuenow])';

/** What a program writes for what it hasn't got. */
const LEFTOVER = /\b(null|undefined|NaN|Invalid Date)\b|\[object |{{/;

const TABS = 4;

for (const [layers, what] of [
  [0, 'the values of its records'],
  [9, 'whatever its records hold'],
] as const)
  test(`a server that leaves out ${what} costs no screen`, async ({ context, gateway, signIn }) => {
    test.setTimeout(300_000);
    await signIn({ now: NOW });
    await fillBasket(gateway, { 'Product:101': 2 });
    await gateway.callControl('POST', 'nulls', { layers });
    await context.addInitScript(() => {
      // An empty page has no storage.
      if (origin !== 'null') localStorage.setItem('community_terms', '[1]');
    });

    const faults: string[] = [];
    const waiting = Object.values(ADDRESSES);
    const visit = async (address: string) => {
      const page = await context.newPage();
      // React tells here of each part of a page that it has had to take away.
      page.on('console', (message) => {
        if (message.type() === 'error') faults.push(`${address}: ${message.text().slice(0, 300)}`);
      });
      page.on('pageerror', ({ message }) => faults.push(`${address}: ${message}`));
      await page.goto(address);
      const judge = (texts: string[]) =>
        faults.push(...texts.filter((text) => LEFTOVER.test(text)).map((text) => `${address}: "${text}"`));
      judge(await settledTexts(page));
      await pressThrough(page, async () => void judge(await textsOf(page)));
      await page.close();
    };
    const work = async () => {
      for (let address = waiting.shift(); address; address = waiting.shift()) await visit(address);
    };
    await Promise.all(Array.from({ length: TABS }, work));
    expect(faults).toEqual([]);
  });
