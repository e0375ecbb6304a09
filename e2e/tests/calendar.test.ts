import type { Page } from '@playwright/test';
import { button, clickButton, expect, NOW, test } from '../fixtures.ts';

const [NEXT, PREVIOUS] = ['ماه بعد', 'ماه قبل'];

/** Days are called "شنبه 20 دی، پریود". */
const called = (name: string) => ({ name: new RegExp(`\\s${name}`) });
const day = (page: Page, name: string) => page.getByRole('button', called(name));

/** Shows the months of the other calendar. */
const turnTo = (page: Page, calendar: 'شمسی' | 'میلادی') =>
  page.getByRole('radio', { name: `تقویم ${calendar}` }).click();

/** The month has arrived: it stands above the grid and its days can be reached. */
async function arrives(page: Page, name: string) {
  await expect(page.getByRole('button', { name })).toBeVisible();
  // Never a neighbour's day.
  await expect(day(page, `15 ${name.split(' ')[0]}`)).toBeVisible();
}

/** Drags the month sideways until the finger stands still there. */
async function drag(page: Page, distance: number) {
  const [x, y] = [195, 400];
  await page.mouse.move(x, y);
  await page.mouse.down();
  await page.mouse.move(x + distance / 2, y);
  for (let step = 0; step < 20; step += 1) {
    await page.mouse.move(x + distance, y + (step % 2));
    await page.evaluate(() => new Promise((drawn) => requestAnimationFrame(drawn)));
  }
}

/** What is drawn behind the numbers of the month in sight, by the day's date. */
const shapes = (page: Page) =>
  page.getByTestId(/^day-/).evaluateAll((groups) => {
    const seen = groups.filter((group) => !group.closest('[inert]'));
    const looks = seen.map((group) => {
      const circles = Array.from(group.querySelectorAll('circle'));
      const parts = circles.map((circle) => {
        if (circle.getAttribute('fill') !== 'none') return `disc ${circle.getAttribute('fill')}`;
        const line = circle.getAttribute('stroke-dasharray') ? 'dashes' : 'ring';
        return `${line} ${circle.getAttribute('stroke')}`;
      });
      const opacity = group.getAttribute('opacity') ?? '1';
      return [group.getAttribute('data-testid')?.slice(4), [...parts, opacity].join(', ')];
    });
    return Object.fromEntries(looks) as Record<string, string>;
  });

const look = (month: string, from: number, to: number, drawn: string) =>
  Object.fromEntries(
    Array.from({ length: to - from + 1 }, (_, index) => [`${month}-${from + index}`, drawn]),
  );

test('a month says what was, what is and what is expected', async ({ page, takeScreenshots, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  const [period, info] = ['#FC4C55', '#9B55CA'];
  const expected = look('2026-01', 10, 14, `dashes ${period}, 1`);
  const colorOf = (name: string) => day(page, name).evaluate((one) => getComputedStyle(one).color);

  await arrives(page, 'دی 1404');
  await expect.poll(() => shapes(page)).toEqual({ '2025-12-22': `ring ${info}, 1`, ...expected });
  for (const [from, to, phase, color] of [
    [3, 7, 'تخمک‌گذاری', 'rgb(29, 191, 186)'],
    [15, 19, 'PMS', 'rgb(255, 166, 36)'],
  ] as const)
    for (const date of [from, to]) expect(await colorOf(`${date} دی، پیش‌بینی ${phase}`), phase).toBe(color);
  await expect(day(page, '1 دی، امروز')).toBeVisible();
  await expect(page.getByText('امروز').first()).toBeVisible();
  await takeScreenshots('dey');
  // Keys go from right to left, as she reads.
  await page.getByRole('radio', { name: 'تقویم شمسی' }).focus();
  for (const name of ['تقویم میلادی', PREVIOUS, 'دی 1404', NEXT]) {
    await page.keyboard.press('Tab');
    await expect(page.locator(':focus')).toHaveAccessibleName(name);
  }

  await clickButton(page, PREVIOUS);
  await arrives(page, 'آذر 1404');
  expect(await shapes(page)).toMatchObject(look('2025-12', 13, 17, `disc ${period}, ring ${period}, 1`));
  await clickButton(page, PREVIOUS);
  await arrives(page, 'آبان 1404');
  expect(await shapes(page)).toMatchObject(look('2025-11', 15, 19, `disc ${period}, ring ${period}, 0.7`));

  await turnTo(page, 'میلادی');
  await arrives(page, 'October 2025');
  for (const month of ['November 2025', 'December 2025', 'January 2026']) {
    await clickButton(page, NEXT);
    await arrives(page, month);
  }
  expect(await shapes(page)).toEqual(expected);
  await expect(page.getByText('امروز')).toHaveCount(0);
  const place = async (name: string) => (await day(page, name).boundingBox())?.x ?? 0;
  expect(await place('11 January')).toBeLessThan(await place('12 January'));
  await expect(day(page, '11 January')).toHaveAccessibleName(/^Sun/);
});

test('a tap on a day opens it, unless it is a plain day to come', async ({ page, signIn, text }) => {
  const { access } = await signIn({ seed: 'cycle', now: NOW });
  await page.request.post('/api/v2/period/symptom/', {
    headers: { authorization: `Bearer ${access}` },
    data: { '2025-12-20': { sleep_condition: [2], mood: [2, 1], note: ['زود خوابیدم'] } },
  });
  await page.goto('/calendar');
  await expect(day(page, '20 دی، پیش‌بینی پریود')).toBeVisible();
  const sheet = page.getByRole('dialog');
  const log = sheet.getByRole('button', { name: 'ثبت علائم' });

  await day(page, '10 دی').click({ force: true });
  await expect(text('امکان انتخاب روزهای آینده وجود ندارد')).toBeVisible();
  await expect(sheet).toHaveCount(0);

  await day(page, '20 دی').click();
  await expect(sheet).toContainText('وضعیت: پریود');
  await expect(sheet).toContainText('امکان ثبت علائم برای روزهای آینده وجود ندارد');
  await expect(log).toBeDisabled();
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);

  await clickButton(page, PREVIOUS);
  await arrives(page, 'آذر 1404');
  await day(page, '29 آذر، علائم ثبت شده').click();
  await expect(sheet).toContainText(/زود خوابیدم.*خواب کم‌خوابی.*احوال خوشحال.*احوال آرام.*ویرایش علائم/);
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);

  await day(page, '24 آذر').click();
  await expect(sheet.getByRole('heading')).toHaveText('24 آذر');
  await expect(sheet).toContainText('وضعیت: روز سوم پریود');
  await expect(sheet).toContainText('هنوز علائمی برای این روز ثبت نکرده‌اید');
  await log.click();
  await expect(page).toHaveURL(/\/add-symptoms\/1404-09-24$/);
  await expect(sheet).toHaveCount(0);
});

test('from a 31st every step leads to the next month', async ({ setClock, page, signIn }) => {
  await signIn({ now: '2025-09-22T12:00:00+03:30' });
  await page.goto('/calendar');
  await arrives(page, 'شهریور 1404');
  for (const month of ['مهر', 'آبان', 'آذر', 'دی', 'بهمن', 'اسفند']) {
    await clickButton(page, NEXT);
    await arrives(page, `${month} 1404`);
  }

  await setClock('2026-01-31T12:00:00+03:30');
  await page.reload();
  await arrives(page, 'بهمن 1404');
  await turnTo(page, 'میلادی');
  await arrives(page, 'January 2026');
  for (const month of ['February 2026', 'March 2026']) {
    await clickButton(page, NEXT);
    await arrives(page, month);
  }
});

test('the month follows the finger, and turns when it has come far enough', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  const today = day(page, '1 دی');
  await arrives(page, 'دی 1404');
  const place = async () => (await today.boundingBox())?.x ?? 0;
  const rest = await place();

  // A fifth of 390 is 78.
  await drag(page, 70);
  expect(await place()).toBeCloseTo(rest + 70, 0);
  await page.mouse.up();
  await expect.poll(place).toBeCloseTo(rest, 0);
  await drag(page, 84);
  await page.mouse.up();
  await arrives(page, 'بهمن 1404');
  await drag(page, -84);
  await page.mouse.up();
  await arrives(page, 'دی 1404');

  await turnTo(page, 'میلادی');
  await arrives(page, 'December 2025');
  await drag(page, -84);
  await page.mouse.up();
  await arrives(page, 'January 2026');
});

test('any month of the range can be chosen, and nothing moves beyond its end', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await arrives(page, 'دی 1404');
  await clickButton(page, 'دی 1404');
  const sheet = page.getByRole('dialog');
  await sheet.getByRole('radio', { name: '1405' }).click();
  await expect(sheet.getByRole('radio', { name: 'اسفند' })).toBeDisabled();
  await expect(sheet.getByRole('radio', { name: 'دی', exact: true })).toBeChecked();
  await clickButton(page, 'تایید');
  await arrives(page, 'دی 1405');

  await expect(page.getByRole('button', { name: NEXT })).toHaveCount(0);
  const first = day(page, '15 دی');
  const rest = await first.boundingBox();
  await drag(page, 150);
  expect(await first.boundingBox()).toEqual(rest);
  await page.mouse.up();
  await clickButton(page, PREVIOUS);
  await arrives(page, 'آذر 1405');
});

test('a slide that is cut short still arrives, and of two moves the newer wins', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await arrives(page, 'دی 1404');
  await clickButton(page, NEXT);
  await page.setViewportSize({ width: 600, height: 390 });
  await arrives(page, 'بهمن 1404');
  await clickButton(page, NEXT);
  await arrives(page, 'اسفند 1404');
  await page.setViewportSize({ width: 390, height: 844 });

  // The second comes once the first has been drawn. On a busy machine a frame later would be after its slide.
  await page.evaluate(async (next) => {
    document.querySelector<HTMLElement>(`[aria-label="${next}"]`)?.click();
    await null;
    for (const choice of document.querySelectorAll<HTMLElement>('[role=radio]'))
      if (choice.textContent?.includes('میلادی')) choice.click();
  }, NEXT);
  await arrives(page, 'March 2026');
  await clickButton(page, NEXT);
  await arrives(page, 'April 2026');
});

test('the arrows pass over days that say nothing, as far as her next period', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/calendar');
  await day(page, '1 دی').focus();
  // Eleven of the days up to there can be pressed.
  for (let step = 0; step < 11; step += 1) await page.keyboard.press('ArrowLeft');
  await expect(day(page, '20 دی')).toBeFocused();
});

test('a day is chosen by finger and by key', async ({ checkAccessibility, expectRequest, page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/edit-calendar');
  const tick = (name: string) => page.getByRole('checkbox', called(name));
  await tick('1 دی').click();
  await expect(tick('1 دی')).toBeChecked();
  await page.keyboard.press('Tab');
  await tick('1 دی').focus();
  await page.keyboard.press('ArrowLeft');
  await page.keyboard.press('Enter');
  await expect(tick('2 دی')).toBeChecked();
  await tick('1 دی').click();
  await tick('20 دی').click({ force: true });
  await expect(tick('20 دی')).not.toBeChecked();
  // The names of the week days are pale by design.
  await checkAccessibility();
  await clickButton(page, 'ثبت');
  await expectRequest('POST', '/api/v2/period/', { added: ['2025-12-23'], deleted: [] });
});

test('a day from a sheet counts when she accepts it', async ({ page, signIn }) => {
  await signIn({ seed: 'cycle', now: NOW });
  await page.goto('/reminder-details/1');
  const open = button(page, 'تاریخ پایان مصرف دارو خود را وارد کنید');
  await open.click();
  const modal = page.getByRole('dialog');
  await expect(button(modal, PREVIOUS)).toHaveCount(0);
  await clickButton(modal, NEXT);
  await modal.getByRole('radio', called('5 بهمن')).click();
  await expect(modal.getByRole('radio', called('5 بهمن'))).toBeChecked();
  await clickButton(modal, 'ذخیره');
  await button(page, '5 بهمن').click();
  await modal.getByRole('radio', called('9 بهمن')).click();
  await clickButton(modal, 'انصراف');
  await expect(button(page, '5 بهمن')).toBeVisible();
});

test('a day by itself looks and answers as in a month', async ({ page, signIn }) => {
  await signIn({ seed: 'late', now: NOW });
  await page.goto('/kit/day');
  const sheet = page.getByRole('dialog');
  await expect(day(page, '2 دی، پیش‌بینی پریود')).toBeVisible();
  await day(page, '30 آذر').click();
  await expect(sheet).toContainText('هنوز علائمی برای این روز ثبت نکرده‌اید');
  await page.keyboard.press('Escape');
  await expect(sheet).toHaveCount(0);

  const tick = (name: string) => page.getByRole('checkbox', called(name));
  await tick('30 آذر').click();
  await expect(tick('30 آذر')).toBeChecked();
  // A finger that stays is no tap.
  await tick('29 آذر').click({ delay: 400 });
  await expect(tick('30 آذر')).toBeChecked();
});
