/*
 * Checks the calendar pages in both the Persian and the Gregorian calendar: the month view, period
 * editing, the date picker and a single day. Most tests sign in with seeded data and a clock fixed
 * at `NOW`, which is 1 دی 1404 or 22 December 2025, so periods and predictions fall on known
 * dates. Days are found by their accessible names, while the shapes behind the numbers are read
 * from the SVG. Month changes are animated, so `waitForMonth` usually stands between a change and
 * the next step. A test that leaves it out does so to interrupt the animation.
 */
import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

const [NEXT_MONTH_LABEL, PREVIOUS_MONTH_LABEL] = ['ماه بعد', 'ماه قبل'];

/** Options for `getByRole` that find a day by its name without the weekday. A full name is "شنبه 20 دی، پریود". */
const getDayNameFilter = (name: string) => ({ name: new RegExp(`\\s${name}`) });
const dayButton = (page: Page, name: string) => page.getByRole('button', getDayNameFilter(name));

const switchCalendar = (page: Page, calendar: 'شمسی' | 'میلادی') =>
  page.getByRole('radio', { name: `تقویم ${calendar}` }).click();

/**
 * The names of days carry no year, so the title is checked along with the 15th: "دی 1404" leads to
 * a search for "15 دی".
 */
async function waitForMonth(page: Page, monthName: string) {
  await expect(page.getByRole('button', { name: monthName })).toBeVisible();
  // Check the 15th, because the first and last days may also be visible in the grid of a neighbouring month.
  await expect(dayButton(page, `15 ${monthName.split(' ')[0]}`)).toBeVisible();
}

/** Drags the month sideways and holds it there. Without the pause, a short but fast drag would change the month. */
async function dragAndHold(page: Page, distance: number) {
  // The drag starts in the middle of a window 390 px wide. The mouse button stays down at the end,
  // so the caller can measure first and has to release it.
  const [x, y] = [195, 400];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + distance / 2, y);
  // For 20 frames the pointer moves one pixel up or down and not at all sideways. The page keeps
  // getting moves, and the sideways speed falls to zero.
  for (let step = 0; step < 20; step += 1) {
    await page.mouse.move(x + distance, y + (step % 2));
    await page.evaluate(() => new Promise((resolve) => requestAnimationFrame(resolve)));
  }
}

/**
 * Returns what is drawn behind the numbers of the visible month: for each date, the shapes with their colours, and the
 * opacity.
 */
const getDayShapes = (page: Page) =>
  page.getByTestId(/^day-/).evaluateAll((groups) => {
    // Months that are drawn but not current sit inside an `inert` element and are left out.
    // `evaluateAll` doesn't wait for anything, so callers wait for the month first or poll.
    const visibleGroups = groups.filter((group) => !group.closest('[inert]'));
    const dayEntries = visibleGroups.map((group) => {
      const circles = Array.from(group.querySelectorAll('circle'));
      const circleDescriptions = circles.map((circle) => {
        // A filled circle is a disc and an outlined one a ring or dashes. A logged day from an
        // older period reads "disc #FC4C55, ring #FC4C55, 0.7".
        if (circle.getAttribute('fill') !== 'none') return `disc ${circle.getAttribute('fill')}`;
        const shapeName = circle.getAttribute('stroke-dasharray') ? 'dashes' : 'ring';
        return `${shapeName} ${circle.getAttribute('stroke')}`;
      });
      const opacity = group.getAttribute('opacity') ?? '1';
      // Cuts off the "day-" prefix, so "day-2026-01-10" becomes the key "2026-01-10".
      return [group.getAttribute('data-testid')?.slice(4), [...circleDescriptions, opacity].join(', ')];
    });
    return Object.fromEntries(dayEntries) as Record<string, string>;
  });

/**
 * Both ends are included: days 10 to 14 of "2026-01" give five keys. Days are not padded with a
 * zero, so 5 would give "2026-01-5"; the callers pass days of two digits.
 */
const repeatForDays = (month: string, firstDay: number, lastDay: number, dayShapes: string) =>
  Object.fromEntries(
    Array.from({ length: lastDay - firstDay + 1 }, (_, index) => [`${month}-${firstDay + index}`, dayShapes]),
  );

test('a month shows past periods, today and predicted phases', async ({ page, takeScreenshots, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  const [periodColor, todayColor] = ['#FC4C55', '#9B55CA'];
  const predictedPeriod = repeatForDays('2026-01', 10, 14, `dashes ${periodColor}, 1`);
  const getTextColor = (name: string) =>
    dayButton(page, name).evaluate((element) => getComputedStyle(element).color);

  await waitForMonth(page, 'دی 1404');
  // `toEqual` allows no further days, so the ring of today and the five predicted days are the
  // only shapes of this month.
  await expect
    .poll(() => getDayShapes(page))
    .toEqual({ '2025-12-22': `ring ${todayColor}, 1`, ...predictedPeriod });
  // Predicted ovulation and PMS have no shape and show in the text colour alone. The first and
  // last day of each phase are checked.
  for (const [firstDay, lastDay, phase, color] of [
    [3, 7, 'تخمک‌گذاری', 'rgb(29, 191, 186)'],
    [15, 19, 'PMS', 'rgb(255, 166, 36)'],
  ] as const)
    for (const dayOfMonth of [firstDay, lastDay])
      expect(await getTextColor(`${dayOfMonth} دی، پیش‌بینی ${phase}`), phase).toBe(color);
  await expect(dayButton(page, '1 دی، امروز')).toBeVisible();
  await expect(page.getByText('امروز').first()).toBeVisible();
  await takeScreenshots('dey');
  // The Tab key must move the focus from right to left, because Persian is read in that direction.
  await page.getByRole('radio', { name: 'تقویم شمسی' }).focus();
  for (const name of ['تقویم میلادی', PREVIOUS_MONTH_LABEL, 'دی 1404', NEXT_MONTH_LABEL]) {
    await page.keyboard.press('Tab');
    await expect(page.locator(':focus')).toHaveAccessibleName(name);
  }

  await clickButton(page, PREVIOUS_MONTH_LABEL);
  await waitForMonth(page, 'آذر 1404');
  // `toMatchObject` checks the five logged days and lets the month contain other shapes as well.
  expect(await getDayShapes(page)).toMatchObject(
    repeatForDays('2025-12', 13, 17, `disc ${periodColor}, ring ${periodColor}, 1`),
  );
  await clickButton(page, PREVIOUS_MONTH_LABEL);
  await waitForMonth(page, 'آبان 1404');
  expect(await getDayShapes(page)).toMatchObject(
    repeatForDays('2025-11', 15, 19, `disc ${periodColor}, ring ${periodColor}, 0.7`),
  );

  // The switch goes to the Gregorian month in which the Persian one begins: 1 آبان 1404 is 23
  // October 2025.
  await switchCalendar(page, 'میلادی');
  await waitForMonth(page, 'October 2025');
  for (const month of ['November 2025', 'December 2025', 'January 2026']) {
    await clickButton(page, NEXT_MONTH_LABEL);
    await waitForMonth(page, month);
  }
  // The prediction is the same as in the Persian view, where 10 to 14 January were 20 to 24 دی.
  // Today's ring is missing because 22 December lies in another month.
  expect(await getDayShapes(page)).toEqual(predictedPeriod);
  await expect(page.getByText('امروز')).toHaveCount(0);
  const getX = async (name: string) => (await dayButton(page, name).boundingBox())?.x ?? 0;
  // The Gregorian month runs from left to right, so Sunday the 11th stands left of Monday the
  // 12th.
  expect(await getX('11 January')).toBeLessThan(await getX('12 January'));
  await expect(dayButton(page, '11 January')).toHaveAccessibleName(/^Sun/);
});

test('clicking a day opens its details, except for future days without a prediction', async ({
  page,
  signIn,
  text,
}) => {
  const { access: accessToken } = await signIn({ seed: 'cycle', now: NOW });
  // The symptoms are stored through the API before the page opens, so the calendar finds them when
  // it loads. 20 December is 29 آذر, the day opened further down.
  await page.request.post('/api/v2/period/symptom/', {
    headers: { authorization: `Bearer ${accessToken}` },
    data: { '2025-12-20': { sleep_condition: [2], mood: [2, 1], note: ['زود خوابیدم'] } },
  });
  await page.goto('/calendar');
  // Which future days can be opened depends on the predictions, so these have to be there before
  // the first click.
  await expect(dayButton(page, '20 دی، پیش‌بینی پریود')).toBeVisible();
  const daySheet = page.getByRole('dialog');
  const logSymptomsButton = daySheet.getByRole('button', { name: 'ثبت علائم' });

  // `force` skips Playwright's wait for an enabled element. The day can't be opened, but a click
  // on it must still bring up the message.
  await dayButton(page, '10 دی').click({ force: true });
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await expect(daySheet).toHaveCount(0);

  await dayButton(page, '20 دی').click();
  await expect(daySheet).toContainText('وضعیت: پریود');
  await expect(daySheet).toContainText('امکان ثبت علائم برای روزهای آینده وجود ندارد');
  await expect(logSymptomsButton).toBeDisabled();
  await page.keyboard.press('Escape');
  // `daySheet` matches any dialog, so each sheet has to be gone before the next day is clicked.
  await expect(daySheet).toHaveCount(0);

  await clickButton(page, PREVIOUS_MONTH_LABEL);
  await waitForMonth(page, 'آذر 1404');
  await dayButton(page, '29 آذر، علائم ثبت شده').click();
  // The pattern fixes the order too: the note comes first, then sleep, the moods and the edit
  // button, although the note was posted last.
  await expect(daySheet).toContainText(/زود خوابیدم.*خواب کم‌خوابی.*احوال خوشحال.*احوال آرام.*ویرایش علائم/);
  await page.keyboard.press('Escape');
  await expect(daySheet).toHaveCount(0);

  await dayButton(page, '24 آذر').click();
  await expect(daySheet.getByRole('heading')).toHaveText('24 آذر');
  // The period began on 13 December, which is 22 آذر, so 24 آذر is its third day.
  await expect(daySheet).toContainText('وضعیت: روز سوم پریود');
  await expect(daySheet).toContainText('هنوز علائمی برای این روز ثبت نکرده‌اید');
  await logSymptomsButton.click();
  await expect(page).toHaveURL(/\/add-symptoms\/1404-09-24$/);
  await expect(daySheet).toHaveCount(0);
});

test('if today is the 31st, the button for the next month does not skip shorter months', async ({
  setClock,
  page,
  signIn,
}) => {
  // This is 31 شهریور. The months after it have 30 days or fewer, so adding a month to the date
  // itself could run over into the month after next.
  await signIn({ now: '2025-09-22T12:00:00+03:30' });
  await page.goto('/calendar');
  await waitForMonth(page, 'شهریور 1404');
  for (const month of ['مهر', 'آبان', 'آذر', 'دی', 'بهمن', 'اسفند']) {
    await clickButton(page, NEXT_MONTH_LABEL);
    await waitForMonth(page, `${month} 1404`);
  }

  // The same case for the Gregorian calendar: February 2026 has no 31st. In the Persian calendar
  // this day is 11 بهمن, so the page opens there.
  await setClock('2026-01-31T12:00:00+03:30');
  await page.reload();
  await waitForMonth(page, 'بهمن 1404');
  await switchCalendar(page, 'میلادی');
  await waitForMonth(page, 'January 2026');
  for (const month of ['February 2026', 'March 2026']) {
    await clickButton(page, NEXT_MONTH_LABEL);
    await waitForMonth(page, month);
  }
});

test('the month follows a drag, and changes if the drag is long enough', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  const todayButton = dayButton(page, '1 دی');
  await waitForMonth(page, 'دی 1404');
  const getX = async () => (await todayButton.boundingBox())?.x ?? 0;
  const initialX = await getX();

  // The month changes after a drag over a fifth of its width: 78 of 390 px.
  await dragAndHold(page, 70);
  // With a precision of 0 the values may differ by less than half a pixel, so the month has to
  // follow the pointer exactly.
  expect(await getX()).toBeCloseTo(initialX + 70, 0);
  await page.mouse.up();
  await expect.poll(getX).toBeCloseTo(initialX, 0);
  // 84 px is just over the limit of 78. Dragging to the right leads to the next month here,
  // because the Persian calendar runs from right to left.
  await dragAndHold(page, 84);
  await page.mouse.up();
  await waitForMonth(page, 'بهمن 1404');
  await dragAndHold(page, -84);
  await page.mouse.up();
  await waitForMonth(page, 'دی 1404');

  await switchCalendar(page, 'میلادی');
  await waitForMonth(page, 'December 2025');
  // In the Gregorian calendar the directions are swapped, and a drag to the left leads to the next
  // month.
  await dragAndHold(page, -84);
  await page.mouse.up();
  await waitForMonth(page, 'January 2026');
});

test('the user can open any available month, and cannot drag beyond the last one', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await waitForMonth(page, 'دی 1404');
  await clickButton(page, 'دی 1404');
  const monthSheet = page.getByRole('dialog');
  await monthSheet.getByRole('radio', { name: '1405' }).click();
  // The last available month is the current one a year ahead. With today in دی 1404 that is دی
  // 1405, so اسفند 1405 can't be chosen.
  await expect(monthSheet.getByRole('radio', { name: 'اسفند' })).toBeDisabled();
  // Without `exact`, "دی" would also match "فروردین", which contains the same letters.
  await expect(monthSheet.getByRole('radio', { name: 'دی', exact: true })).toBeChecked();
  await clickButton(page, 'تایید');
  await waitForMonth(page, 'دی 1405');

  await expect(page.getByRole('button', { name: NEXT_MONTH_LABEL })).toHaveCount(0);
  const dayInLastMonth = dayButton(page, '15 دی');
  const initialBox = await dayInLastMonth.boundingBox();
  await dragAndHold(page, 150);
  // 150 px is far over the limit for a change, yet the month must not even follow the pointer. The
  // box is compared while the button is still down.
  expect(await dayInLastMonth.boundingBox()).toEqual(initialBox);
  await page.mouse.up();
  await clickButton(page, PREVIOUS_MONTH_LABEL);
  await waitForMonth(page, 'آذر 1405');
});

test('a month change finishes despite a new window size, and a newer change replaces it', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await waitForMonth(page, 'دی 1404');
  await clickButton(page, NEXT_MONTH_LABEL);
  // There is deliberately no wait after the click, so the new size arrives while the change may
  // still be running.
  await page.setViewportSize({ width: 600, height: 390 });
  await waitForMonth(page, 'بهمن 1404');
  await clickButton(page, NEXT_MONTH_LABEL);
  await waitForMonth(page, 'اسفند 1404');
  await page.setViewportSize({ width: 390, height: 844 });

  // Switch the calendar while the month animation is running. `await null` waits just until React has rendered the new
  // month. Waiting for the next frame would take too long: on a busy machine, the animation could already be over.
  await page.evaluate(async (nextMonthLabel) => {
    document.querySelector<HTMLElement>(`[aria-label="${nextMonthLabel}"]`)?.click();
    await null;
    for (const radio of document.querySelectorAll<HTMLElement>('[role=radio]'))
      if (radio.textContent?.includes('میلادی')) radio.click();
  }, NEXT_MONTH_LABEL);
  // The click led from اسفند 1404 to فروردین 1405, which begins on 21 March 2026. Had the switch
  // still used اسفند, the month would be February.
  await waitForMonth(page, 'March 2026');
  await clickButton(page, NEXT_MONTH_LABEL);
  await waitForMonth(page, 'April 2026');
});

test('the arrow keys skip days that cannot be opened, up to the next predicted period', async ({
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await dayButton(page, '1 دی').focus();
  // Only 11 of the next 19 days can be opened. The arrow keys must skip the others.
  for (let step = 0; step < 11; step += 1) await page.keyboard.press('ArrowLeft');
  // The stops are 3 to 7 دی, 15 to 19 دی and 20 دی, so 5 + 5 + 1 = 11 presses. The left arrow goes
  // forward in time because the month runs from right to left.
  await expect(dayButton(page, '20 دی')).toBeFocused();
});

test('period days can be selected by click and by keyboard', async ({
  checkAccessibility,
  expectRequest,
  page,
  signIn,
}) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  const dayCheckbox = (name: string) => page.getByRole('checkbox', getDayNameFilter(name));
  await dayCheckbox('1 دی').click();
  await expect(dayCheckbox('1 دی')).toBeChecked();
  await page.keyboard.press('Tab');
  await dayCheckbox('1 دی').focus();
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('Enter');
  await expect(dayCheckbox('2 دی')).toBeChecked();
  await dayCheckbox('1 دی').click();
  // `force` makes the click happen although the day can't be selected; it has to stay unchecked.
  await dayCheckbox('20 دی').click({ force: true });
  await expect(dayCheckbox('20 دی')).not.toBeChecked();
  await checkAccessibility();
  await clickButton(page, 'ثبت');
  // Only the net change is sent. 1 دی was selected and cleared again, so it is in neither list,
  // and 2 دی is 23 December.
  await expectRequest('POST', '/api/v2/period/', { added: ['2025-12-23'], deleted: [] });
});

test('a day from the date picker is only used after the user saves it', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminder-details/1');
  // The button is named after its prompt until a date is saved, and after the date from then on.
  // That is why it is found as "5 بهمن" below.
  const datePickerButton = button(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  await datePickerButton.click();
  const datePicker = page.getByRole('dialog');
  await expect(button(datePicker, PREVIOUS_MONTH_LABEL)).toHaveCount(0);
  await clickButton(datePicker, NEXT_MONTH_LABEL);
  await datePicker.getByRole('radio', getDayNameFilter('5 بهمن')).click();
  await expect(datePicker.getByRole('radio', getDayNameFilter('5 بهمن'))).toBeChecked();
  await clickButton(datePicker, 'ذخیره');
  await button(page, '5 بهمن').click();
  await datePicker.getByRole('radio', getDayNameFilter('9 بهمن')).click();
  await clickButton(datePicker, 'انصراف');
  // Cancelling drops 9 بهمن, although it was already chosen inside the picker, and the saved date
  // stays.
  await expect(button(page, '5 بهمن')).toBeVisible();
});

test('a single day component looks and reacts like a day in a month', async ({ page, signIn }) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/kit/day');
  const daySheet = page.getByRole('dialog');
  await expect(dayButton(page, '2 دی، پیش‌بینی پریود')).toBeVisible();
  // The page shows 30 آذر both as a button that opens the details and as a checkbox, so the role
  // decides which one is meant.
  await dayButton(page, '30 آذر').click();
  await expect(daySheet).toContainText('هنوز علائمی برای این روز ثبت نکرده‌اید');
  await page.keyboard.press('Escape');
  await expect(daySheet).toHaveCount(0);

  const dayCheckbox = (name: string) => page.getByRole('checkbox', getDayNameFilter(name));
  await dayCheckbox('30 آذر').click();
  await expect(dayCheckbox('30 آذر')).toBeChecked();
  // A long press must not select the day.
  await dayCheckbox('29 آذر').click({ delay: 400 });
  await expect(dayCheckbox('30 آذر')).toBeChecked();
});
