/*
 * Tests when the pager reports a new month and when its days become accessible, by rendering it
 * with fake timers and moving the clock by hand. The first test slides through two months, and the
 * second switches the calendar through the ref.
 */
import { Theme, ThemePreference } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { Pager, type PagerHandle } from './Pager';

// Without cycle data, the calendar renders plain days and needs no data provider.
jest.mock('@mirvela/data/src/cycle/useCycleData', () => ({ useCycleData: () => undefined }));

const lightTheme = {
  theme: Theme.Light,
  preference: ThemePreference.Light,
  tokens: TOKENS.light,
  setTheme() {},
};

/**
 * The async variant inside `act` also lets promises and React updates finish between timers.
 */
const advanceTime = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
const findAccessibleDays = (name: RegExp) => screen.queryAllByRole('button', { name });

test('after a slide, the days of the new month are not accessible until all pages have been re-rendered', async () => {
  // This is 1 Dey 1404, a day in the month that the pager shows first (index 9).
  jest.useFakeTimers({ now: new globalThis.Date('2025-12-22T12:00:00+03:30') });
  const onCenterChange = jest.fn();
  render(
    <ThemeContext value={lightTheme}>
      <Pager
        initialType="jalali"
        initialYear={1404}
        initialMonthIndex={9}
        initialWidth={350}
        mode="period"
        onCenterChange={onCenterChange}
      />
    </ThemeContext>,
  );
  // By default the pager renders nothing until the first paint is over.
  expect(screen.toJSON()).toBeNull();
  await advanceTime(100);
  expect(findAccessibleDays(/ 15 دی/)).toHaveLength(1);

  // The second slide starts from the state that the first one left behind, so it also checks that
  // the pages were centred again.
  for (const [monthIndex, dayLabel] of [
    [10, / 15 بهمن/],
    [11, / 15 اسفند/],
  ] as const) {
    fireEvent.press(screen.getByRole('button', { name: 'ماه بعد' }));
    // The month must not be reported halfway: not after 300 ms, but by 600 ms.
    await advanceTime(300);
    expect(onCenterChange).not.toHaveBeenCalledWith({ type: 'jalali', year: 1404, monthIndex });
    await advanceTime(300);
    expect(onCenterChange).toHaveBeenLastCalledWith({ type: 'jalali', year: 1404, monthIndex });
    // A temporary copy covers the pages while they re-render. The copy is hidden from screen readers.
    expect(findAccessibleDays(dayLabel)).toHaveLength(0);
    // Separate steps give React a chance to commit between the timers.
    for (let frame = 0; frame < 4; frame += 1) await advanceTime(50);
    expect(findAccessibleDays(dayLabel)).toHaveLength(1);
  }
});

test('switching the calendar reports the month, although its numbers stay the same', async () => {
  jest.useFakeTimers();
  const onCenterChange = jest.fn();
  const ref = createRef<PagerHandle>();
  render(
    <ThemeContext value={lightTheme}>
      <Pager
        ref={ref}
        initialType="jalali"
        initialYear={1404}
        initialMonthIndex={9}
        initialWidth={350}
        asyncRendering={false}
        mode="period"
        onCenterChange={onCenterChange}
      />
    </ThemeContext>,
  );
  act(() => ref.current?.setType('gregory', { animate: false }));
  // Comparing the whole list of calls also proves that the first month was not reported.
  expect(onCenterChange.mock.calls).toEqual([[{ type: 'gregory', year: 1404, monthIndex: 9 }]]);
});
