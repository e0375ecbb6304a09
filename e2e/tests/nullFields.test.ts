import type { PageName } from '@mirvela/navigation/src/pages';
import type { Page } from '@playwright/test';
import { expect, NOW, test } from '../fixtures.ts';
import { fillBasket, toGlobalId } from '../shop.ts';

/** The path that opens each screen. The excluded pages have no screen of their own. */
const SCREEN_PATHS: Record<Exclude<PageName, 'Splash' | 'MainTab' | 'ECommerceRemindMe'>, string> = {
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

/** Returns everything on a page that the user can see or that a screen reader announces. */
async function getPageTexts(page: Page) {
  const visibleText = await page.locator('body').innerText();
  const labelledElements = page.locator('[aria-label], [alt], input, textarea');
  const labels = await labelledElements.evaluateAll((elements) =>
    elements.flatMap((element) => [
      element.getAttribute('aria-label') ?? '',
      element.getAttribute('alt') ?? '',
      (element as HTMLInputElement).value ?? '',
    ]),
  );
  return [...visibleText.split('\n'), ...labels];
}

/** Waits until no spinner is left and the texts have not changed for 500 ms. Then returns the texts of the page. */
async function getLoadedPageTexts(page: Page) {
  let texts: string[] = [];
  await expect(async () => {
    const previousTexts = texts;
    texts = await getPageTexts(page);
    expect(texts.join('').length, page.url()).toBeGreaterThan(0);
    expect(texts, page.url()).toEqual(previousTexts);
    await expect(page.locator(SPINNER_SELECTOR), page.url()).toHaveCount(0, { timeout: 1 });
  }).toPass({ intervals: [500], timeout: 30_000 });
  return texts;
}

/** Limits the duration of the test. Clicks on sheets and dialogs of a screen count as well. */
const MAX_CLICKS_PER_SCREEN = 8;
/** The back and sign-out buttons. A click on them would leave the screen before its other controls are tested. */
const LEAVING_BUTTON_LABELS = /بازگشت|خروج/;

/** Clicks buttons and checkboxes until one of them opens another screen. Calls `checkTexts` after each click. */
async function clickControls(page: Page, checkTexts: () => Promise<void>) {
  const initialUrl = page.url();
  const clickedLabels = new Set<string>();
  const controls = page.getByRole('checkbox').or(page.getByRole('button')).filter({ visible: true });
  while (clickedLabels.size < MAX_CLICKS_PER_SCREEN && page.url() === initialUrl) {
    const labels = await controls.evaluateAll((elements) =>
      elements.map((element) => element.getAttribute('aria-label') ?? element.textContent ?? ''),
    );
    const nextIndex = labels.findIndex(
      (label) => !clickedLabels.has(label) && !LEAVING_BUTTON_LABELS.test(label),
    );
    if (nextIndex < 0) return;
    clickedLabels.add(labels[nextIndex] ?? '');
    // Skip a control that was removed in the meantime or that another element covers.
    await controls
      .nth(nextIndex)
      .click({ timeout: 500 })
      .catch(() => undefined);
    await checkTexts();
  }
}

const SPINNER_SELECTOR = '[role=progressbar]:not([aria-valuenow])';

/** What JavaScript and i18next write in place of a missing value. */
const MISSING_VALUE_TEXT = /\b(null|undefined|NaN|Invalid Date)\b|\[object |{{/;

const PARALLEL_TAB_COUNT = 4;

const ALL_PATHS = Object.values(SCREEN_PATHS);
const { Home, Calendar, AddSymptoms, FrequentSymptoms, Analysis } = SCREEN_PATHS;
const SYMPTOM_PATHS = [Home, Calendar, AddSymptoms, FrequentSymptoms, Analysis];

/** The user logged these symptoms on enough days for the lists of frequent symptoms. */
const LOGGED_DAYS = ['2025-11-12', '2025-11-13', '2025-12-08', '2025-12-09', '2025-12-20', '2025-12-22'];
const LOGGED_SYMPTOMS = { mood: [2, 1], flow: [1], note: ['سلام'] };

// With the depth 0, only texts, numbers and booleans become null. With 9, objects and arrays become null, too, if at
// most 9 levels of values are nested inside them. This also removes all symptoms. With 1, only the descriptions of the
// symptoms become null.
for (const [maxDepthOfNullValues, nullFieldsDescription, paths] of [
  [0, 'simple fields', ALL_PATHS],
  [9, 'simple fields and nested records', ALL_PATHS],
  [1, 'the descriptions of symptoms', SYMPTOM_PATHS],
] as const)
  test(`${paths === ALL_PATHS ? 'all screens' : 'the screens with symptoms'} work if the server returns null for ${nullFieldsDescription}`, async ({
    context,
    gateway,
    signIn,
  }) => {
    test.setTimeout(300_000);
    const { access } = await signIn({ now: NOW });
    const symptomsByDay = Object.fromEntries(LOGGED_DAYS.map((day) => [day, LOGGED_SYMPTOMS]));
    await gateway.sendRequest(access, '/api/v2/period/symptom/', symptomsByDay);
    await fillBasket(gateway, { 'Product:101': 2 });
    await gateway.callControlApi('POST', 'nulls', { layers: maxDepthOfNullValues });
    await context.addInitScript(() => {
      // Account 1 has accepted the community's terms. Otherwise their dialog would cover the screen.
      // Blank pages have the origin "null" and no storage.
      if (origin !== 'null') localStorage.setItem('community_terms', '[1]');
    });

    const problems: string[] = [];
    const remainingPaths: string[] = [...paths];
    const visitScreen = async (path: string) => {
      const page = await context.newPage();
      // React logs an error when a part of the page has crashed. The user would see an error message in its place.
      page.on('console', (message) => {
        if (message.type() === 'error') problems.push(`${path}: ${message.text().slice(0, 300)}`);
      });
      page.on('pageerror', ({ message }) => problems.push(`${path}: ${message}`));
      await page.goto(path);
      const reportMissingValues = (texts: string[]) =>
        problems.push(
          ...texts.filter((text) => MISSING_VALUE_TEXT.test(text)).map((text) => `${path}: "${text}"`),
        );
      reportMissingValues(await getLoadedPageTexts(page));
      await clickControls(page, async () => void reportMissingValues(await getPageTexts(page)));
      await page.close();
    };
    const visitRemainingScreens = async () => {
      for (let path = remainingPaths.shift(); path; path = remainingPaths.shift()) await visitScreen(path);
    };
    await Promise.all(Array.from({ length: PARALLEL_TAB_COUNT }, visitRemainingScreens));
    expect(problems).toEqual([]);
  });
