/*
 * Drives the insights page at /analysis in a browser, from the cycle rings and their details panel
 * to the symptom counts and the PDF report. The tests sign in with a seeded account before they
 * open the page, and overrides in the gateway must be set before the request that they should
 * affect. Rings are found by the first day of their cycle, and the outcome of a click is read in
 * the details panel. What the app sends is checked in the records of the gateway, and what it
 * shows through locators.
 */
import type { Page } from '@playwright/test';
import { button, createTextPattern, expect, forEachTheme, NOW, test } from '../fixtures.ts';
import type { Gateway } from '../gateway.ts';

const SYMPTOMS_PATH = '/api/v2/period/symptom/';
const REPORT_PATH = '/api/v2/period/report/';
const PDF_REPORT_PATH = '/api/v2/period/report/pdf/';

/** Each cycle is a button in the form of a ring. Its accessible name contains the cycle's first and last day. */
const cycleButtons = (page: Page) => button(page, /^نمایش جزئیات/);
/**
 * The word «تا» after the day ties the pattern to the start of the cycle. The cycle from 26 شهریور
 * to 25 مهر is found by its first date, not by its last.
 */
const cycleButton = (page: Page, firstDay: string) =>
  button(page, createTextPattern(`نمایش جزئیات ${firstDay} تا`, { exact: false }));
const cycleDetails = (page: Page) => page.getByTestId('cycle-details');

/** Returns the analytics events that the app has sent. Records without a name aren't events. */
const getAnalyticsEvents = async (gateway: Gateway) =>
  (await gateway.getTelemetryRecords<{ name: string; properties?: object }>('analytics')).filter(
    ({ name }) => name,
  );

test('tapping a cycle shows its phases and sends an analytics event', async ({
  checkAccessibility,
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  await expect(text('دوره‌های ثبت‌شده‌ات بین 26 تا 31 روز بوده.')).toBeVisible();
  await expect(text('بر پایه‌ی 4 دوره‌ی اخیر.')).toBeVisible();
  // This must stay before the measurement: evaluateAll doesn't wait for elements, so the boxes
  // could be undefined if the rings weren't there yet.
  await expect(cycleButtons(page)).toHaveCount(4);
  // Measure all cycles in one call. Content that is still loading above them can move them between two calls.
  const [newestBox, secondBox, thirdBox] = await cycleButtons(page).evaluateAll((elements) =>
    elements.map((element) => element.getBoundingClientRect().toJSON() as DOMRect),
  );
  expect(newestBox?.x).toBeGreaterThan(secondBox?.x ?? 0);
  // The second ring is on the same row to the left of the newest, and the third starts a new row
  // under the newest. So the rings fill two columns from right to left.
  expect([secondBox?.y, thirdBox?.x]).toEqual([newestBox?.y, newestBox?.x]);

  await cycleButton(page, '26 شهریور').click();
  await expect(cycleButton(page, '26 شهریور')).toHaveAttribute('aria-expanded', 'true');
  const detailsPanel = cycleDetails(page);
  await expect(detailsPanel).toContainText('26 شهریور تا 25 مهر');
  // With an array, toHaveText also checks the number of callouts and their order. The four phases
  // add up to the length of the cycle: 5 + 5 + 5 + 16 = 31 days. The same length follows from the
  // dates, with 6 days in شهریور and 25 in مهر.
  await expect(detailsPanel.getByTestId('callout')).toHaveText(
    ['PMS5 روز', 'تخمک‌گذاری5 روز', 'پریود5 روز', 'روزهای عادی16 روز'].map((phaseText) =>
      createTextPattern(phaseText),
    ),
  );
  await expect(detailsPanel).toContainText('طول دوره و پریود در بازه‌ی طبیعی است.');
  await expect(detailsPanel).toBeInViewport({ ratio: 1 });
  // Wait for the end of the animation, so that the accessibility check below sees the callouts at
  // full opacity and no moving ring.
  await expect(detailsPanel.getByTestId('callout').first()).toHaveCSS('opacity', '1');
  await expect(page.getByTestId('flying-ring')).toHaveCount(0);
  // The event can arrive after the panel is already open, so ask the gateway repeatedly. The start
  // 20250917 is 26 شهریور in the Gregorian calendar.
  await expect
    .poll(() => getAnalyticsEvents(gateway))
    .toContainEqual(
      expect.objectContaining({
        name: 'analysis_cycle_click',
        properties: expect.objectContaining({ cycle_start: '20250917', cycle_length: 31 }),
      }),
    );
  await forEachTheme(page, () => checkAccessibility());
});

test('a tapped cycle moves to its position in the details panel while the page scrolls', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // The low screen leaves little room for the rings and the panel together, so the page has to
  // scroll during the animation.
  await page.setViewportSize({ width: 390, height: 600 });
  await page.goto('/analysis');
  await cycleButton(page, '31 مرداد').scrollIntoViewIfNeeded();
  // The whole measurement runs inside the browser, because calls from the test would be too slow
  // to catch single frames. The promise resolves once the moving ring has come and gone.
  const { ringCenterAfterAnimation, panelRingCenter } = await cycleButton(page, '31 مرداد').evaluate(
    (buttonElement) =>
      new Promise<Record<'ringCenterAfterAnimation' | 'panelRingCenter', { x: number; y: number }>>(
        (resolve) => {
          /** Returns the centre of a ring, relative to the details panel: the panel moves when the page scrolls. */
          const measureRing = (testId: string) => {
            // Both boxes are read in the same call, so they belong to the same scroll position and
            // their difference doesn't depend on it.
            const [ringBox, panelBox] = [testId, 'cycle-details'].map((id) =>
              document.querySelector(`[data-testid=${id}]`)?.getBoundingClientRect(),
            );
            // Either element can be absent: the moving ring before and after its animation, the
            // panel before it opens.
            if (!ringBox || !panelBox) return undefined;
            const { x, y, width, height } = ringBox;
            // The centre is used because the corner of a growing ring also shifts with its size.
            // The width is kept to calculate the progress later.
            return { x: x + width / 2 - panelBox.x, y: y + height / 2 - panelBox.y, width };
          };
          const ringMeasurements: NonNullable<ReturnType<typeof measureRing>>[] = [];
          (buttonElement as HTMLElement).click();
          // Takes one sample for each frame and asks for the next frame itself. The click comes
          // first, so sampling starts with the first frame after it.
          requestAnimationFrame(function measureFrame() {
            const movingRing = measureRing('flying-ring');
            if (movingRing) ringMeasurements.push(movingRing);
            const [firstMeasurement, lastMeasurement, finalRing] = [
              ringMeasurements[0],
              ringMeasurements.at(-1),
              measureRing('panel-ring'),
            ];
            // Go on while the ring is moving, and also while it hasn't appeared yet or the ring in
            // the panel is missing. If no moving ring ever appears, the promise stays open and the
            // test ends with a timeout.
            if (movingRing || !firstMeasurement || !lastMeasurement || !finalRing)
              return requestAnimationFrame(measureFrame);
            // A busy browser can skip the last frames. The ring moves in a straight line and grows evenly, so calculate
            // where it would reach its final size.
            const progress =
              (finalRing.width - firstMeasurement.width) / (lastMeasurement.width - firstMeasurement.width);
            // Extends the line through the first and last sample. With widths of 40 and 90 and a
            // final width of 100, progress is 60 / 50 = 1.2, so an x that went from 0 to 50 ends
            // at 60.
            const getEndPosition = (axis: 'x' | 'y') =>
              firstMeasurement[axis] + (lastMeasurement[axis] - firstMeasurement[axis]) * progress;
            resolve({
              ringCenterAfterAnimation: { x: getEndPosition('x'), y: getEndPosition('y') },
              panelRingCenter: finalRing,
            });
          });
        },
      ),
  );
  // Differences of less than half a pixel are accepted. Math.abs must come after Math.round, which
  // turns -0.3 into -0, and toEqual treats -0 and 0 as different.
  expect(
    [ringCenterAfterAnimation.x - panelRingCenter.x, ringCenterAfterAnimation.y - panelRingCenter.y]
      .map(Math.round)
      .map(Math.abs),
  ).toEqual([0, 0]);
});

test('after several quick taps the last cycle opens, and reduced motion ends a running animation', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  /** Clicks the given cycles in one call, so that each click interrupts the animation of the previous one. */
  const clickCycles = (...firstDays: string[]) =>
    page.evaluate((dayNames) => {
      // The clicks run in one task, so the browser can't draw a frame between them. A ring that
      // isn't found is skipped silently, which is why the rings must be loaded before the first
      // call.
      for (const dayName of dayNames)
        document.querySelector<HTMLElement>(`[aria-label^="نمایش جزئیات ${dayName} تا"]`)?.click();
    }, firstDays);
  await cycleButtons(page).first().waitFor();
  await clickCycles('24 آبان', '26 مهر', '31 مرداد');
  await expect(cycleDetails(page)).toContainText('31 مرداد');
  await expect(cycleDetails(page)).toHaveCount(1);

  // Starts an animation and then switches to reduced motion without waiting for its end.
  await clickCycles('24 آبان');
  await page.emulateMedia({ reducedMotion: 'reduce' });
  // The first click hits the cycle that is already selected, and its details must stay open. The
  // other two show that the interrupted animation doesn't block later clicks.
  for (const firstDay of ['24 آبان', '26 مهر', '31 مرداد']) {
    await clickCycles(firstDay);
    await expect(cycleDetails(page)).toContainText(firstDay);
    await expect(cycleDetails(page).getByTestId('callout').last()).toHaveCSS('opacity', '1');
  }
});

test('each cycle is rated by its own length and its own period', async ({ gateway, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  const normalCycle = { cycle_length: 28, period_length: 5, unusual_cycle: false, unusual_period: false };
  // The starts are 28 days apart, which fits the cycle length, and appear on the page as 26 مهر
  // and 24 آبان. The cycles differ in their start and in one flag, so a different rating can come
  // only from that flag.
  const latestCycles = [
    { ...normalCycle, start: '2025-10-18T00:00:00', unusual_period: true },
    { ...normalCycle, start: '2025-11-15T00:00:00' },
  ];
  await gateway.overrideResponse({
    path: REPORT_PATH,
    status: 200,
    body: { cycles: { current: {}, latests: latestCycles }, repetitive_symptoms: [] },
  });
  await page.goto('/analysis');
  await cycleButton(page, '26 مهر').click();
  await expect(cycleDetails(page)).toContainText('طول پریود خارج از بازه‌ی طبیعی است.');
  await cycleButton(page, '24 آبان').click();
  await expect(cycleDetails(page)).toContainText('طول دوره و پریود در بازه‌ی طبیعی است.');
});

test('correcting a period in the calendar updates the insights page', async ({ page, signIn, text }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  await cycleButton(page, '24 آبان').click();
  await expect(cycleDetails(page)).toBeVisible();
  await button(page, 'ویرایش پریود').click();
  // The space before the name keeps a day number from matching the end of a longer one, as 5 would
  // in 25.
  const dayCheckbox = (name: string) => page.getByRole('checkbox', { name: new RegExp(` ${name}`) });
  // Goes back one month at a time. Waiting for a day of the new month keeps the clicks from
  // running ahead of the calendar.
  for (const month of ['آذر', 'آبان', 'مهر', 'شهریور']) {
    await button(page, 'ماه قبل').click();
    await dayCheckbox(`15 ${month}`).waitFor();
  }
  // Clears the five period days that start the cycle of 26 شهریور. Its 31 days then join the 26
  // days of the cycle before it, which gives one cycle of 57 days and leaves three cycles instead
  // of four.
  for (const date of [26, 27, 28, 29, 30]) await dayCheckbox(`${date} شهریور`).click();
  // The exact name keeps out buttons with longer names, such as «ثبت علائم».
  await page.getByRole('button', { name: 'ثبت', exact: true }).click();
  await expect(text('دوره‌های ثبت‌شده‌ات بین 28 تا 57 روز بوده.')).toBeVisible();
  await expect(cycleButtons(page)).toHaveCount(3);
  // The refetched data must not close the details of the selected cycle.
  await expect(cycleDetails(page)).toContainText('24 آبان');
  // The rings are ordered from newest to oldest, so the last one is the joined cycle of 57 days.
  await cycleButtons(page).last().click();
  await expect(cycleDetails(page)).toContainText('طول دوره خارج از بازه‌ی طبیعی است.');
});

test('the insights page counts the symptoms in PMS days and links to the most frequent ones', async ({
  setClock,
  gateway,
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // Sends the symptoms straight to the API, with one entry for each day, such as { '2025-11-12': {
  // mood: [2] } }. This must happen before the page opens, so that its first load includes them.
  const logMood = (mood: number, ...days: string[]) =>
    gateway.sendRequest(
      accessToken,
      SYMPTOMS_PATH,
      Object.fromEntries(days.map((day) => [day, { mood: [mood] }])),
    );
  await logMood(2, '2025-11-12', '2025-11-13', '2025-12-08', '2025-12-09');
  // These three days come soon after the cycle start on 15 November, outside the PMS days. They
  // must not raise the count of 4 below.
  await logMood(1, '2025-11-20', '2025-11-21', '2025-11-22');
  await page.goto('/analysis');
  // The exact match leaves out the longer sentences that also contain «4 روز».
  await expect(text('4 روز', { exact: true })).toHaveCount(1);
  await expect(text('در روزهای PMS')).toBeVisible();
  await expect(text('در 4 روز از 20 روز این بازه علامت ثبت کرده‌ای')).toBeVisible();
  await expect(text('4 روز در 2 دوره؛ فقط در همین بازه ثبت شده')).toBeVisible();

  // The page stays open overnight. Its button must then add symptoms for the new day, not for the previous one.
  await setClock('2025-12-23T08:00:00+03:30');
  await button(page, 'ثبت علائم').click();
  await expect(page).toHaveURL(/\/add-symptoms\/2025-12-23$/);

  await page.goto('/frequent-symptoms');
  await expect(text('خوشحال')).toBeVisible();
  await expect(text('حال و احوال')).toBeVisible();
});

test.describe('in an app on the home screen of an iPhone', () => {
  test.use({
    userAgent:
      'Mozilla/5.0 (iPhone; CPU iPhone OS 18_0 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Mobile/15E148',
  });
  // An app on the home screen has only one window. A download would open in it, and the user couldn't go back.
  test('the PDF report is shared after a tap instead of being downloaded', async ({
    gateway,
    page,
    signIn,
    text,
  }) => {
    // Replace the share dialog with one that follows the rules of browsers: sharing is allowed only shortly after a
    // click, and only one dialog can be open.
    await page.addInitScript(() => {
      const sharedFiles: string[] = [];
      let lastClickTime = 0;
      let isDialogOpen = false;
      // Listens in the capture phase, so the time is stored before a click handler of the app can
      // call share.
      window.addEventListener('click', () => (lastClickTime = performance.now()), true);
      const share = async ({ files = [] }: ShareData) => {
        if (isDialogOpen) throw new DOMException('Another share dialog is open', 'InvalidStateError');
        if (performance.now() - lastClickTime > 1000)
          throw new DOMException('The last click is too long ago', 'NotAllowedError');
        sharedFiles.push(...files.map(({ name, type }) => `${name} ${type}`));
        isDialogOpen = true;
        // Keeps the dialog open until the test sends the event. Until then, a further call to
        // share fails with InvalidStateError.
        await new Promise((resolve) => window.addEventListener('shareDialogClosed', resolve, { once: true }));
        isDialogOpen = false;
        // Closing the dialog rejects the promise, as in browsers, so the app has to cope with an
        // AbortError after the file was handed over.
        throw new DOMException('The user has closed the share dialog', 'AbortError');
      };
      Object.assign(navigator, { canShare: () => true, share });
      // The window gets the same array, not a copy, so files shared later can be read through it.
      Object.assign(window, { sharedFiles });
    });
    const getSharedFiles = () =>
      page.evaluate(() => (window as unknown as { sharedFiles: string[] }).sharedFiles);
    const downloads: unknown[] = [];
    page.on('download', (download) => downloads.push(download));
    await signIn({ seed: 'cycle', now: NOW });
    await page.goto('/analysis');
    // The file arrives 1500 ms after the tap, but the replaced dialog accepts a click for only
    // 1000 ms. Sharing without a second tap would therefore fail.
    await gateway.overrideResponse({ path: PDF_REPORT_PATH, delay: 1500 });
    await button(page, 'گزارش برای ارائه به پزشک').click();
    await expect(text('فایل آماده است.')).toBeVisible();
    expect(await getSharedFiles()).toEqual([]);
    await button(page, 'ذخیره').click();
    const expectedReport = expect.stringMatching(/^[^ ]+\.pdf application\/pdf$/);
    await expect.poll(getSharedFiles).toEqual([expectedReport]);

    // Browsers can't open a second share dialog while the first one is open. So the app must not share the second
    // report at once, but show the save button again.
    await button(page, 'گزارش برای ارائه به پزشک').click();
    await expect(text('فایل آماده است.')).toBeVisible();
    await page.evaluate(() => window.dispatchEvent(new Event('shareDialogClosed')));
    await button(page, 'ذخیره').click();
    await expect.poll(getSharedFiles).toEqual([expectedReport, expectedReport]);
    expect(downloads).toEqual([]);
  });
});

test('the report for a doctor is downloaded once, and a message appears if there is too little data', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/analysis');
  // Start waiting before the click, and await the result only later. Otherwise a quick download
  // could be missed.
  const download = page.waitForEvent('download');
  // The delay keeps the first request running when the second click of the double click arrives,
  // and that click must not send another request.
  await gateway.overrideResponse({ path: PDF_REPORT_PATH, delay: 500 });
  await button(page, 'گزارش برای ارائه به پزشک').dblclick();
  expect((await download).suggestedFilename()).toMatch(/\.pdf$/);
  expect(await gateway.getRequests('GET', PDF_REPORT_PATH)).toHaveLength(1);

  await gateway.overrideResponse({ path: PDF_REPORT_PATH, status: 200, body: {} });
  await button(page, 'گزارش برای ارائه به پزشک').click();
  await expect(text('درحال حاضر اطلاعات کافی برای گزارش وجود ندارد.')).toBeVisible();
});

test('without a recorded cycle, the insights page links to the calendar', async ({ page, signIn, text }) => {
  await signIn({ seed: 'new', now: NOW });
  await page.goto('/analysis');
  // Wait for this message first. The two checks for a count of 0 would also pass on a page that is
  // still empty.
  await expect(text('هنوز اطلاعاتی برای تحلیل وجود ندارد.', { exact: false })).toBeVisible();
  await expect(button(page, 'گزارش برای ارائه به پزشک')).toHaveCount(0);
  await expect(text('الگوی علائم در بازه‌های دوره‌ات')).toHaveCount(0);
  await button(page, 'ثبت پریود').click();
  await expect(page).toHaveURL(/\/edit-calendar\/true$/);
});

test('a group without symptoms does not count as a frequent symptom', async ({
  gateway,
  page,
  signIn,
  text,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  // The group has a name but no symptoms in it, so the page must still show its hint about
  // symptoms logged more than three times.
  await gateway.overrideResponse({ path: REPORT_PATH, body: { repetitive_symptoms: [{ name: 'خواب' }] } });
  await page.goto('/analysis');
  await expect(text('علائمی که بیش از ۳ بار در سیکل‌های اخیر', { exact: false })).toBeVisible();
});
