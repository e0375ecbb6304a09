/*
 * Presses the next-month button twice on fake timers, moving from month index 9 to 11. Each pass
 * checks the order: the slide ends, `onCenterChange` reports the month, and its days become
 * reachable some frames later.
 */
import { Theme, ThemePreference } from '@mirvela/ui/src/theme/preference';
import { ThemeContext } from '@mirvela/ui/src/theme/ThemeProvider';
import { TOKENS } from '@mirvela/ui/src/theme/tokens';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Pager } from './Pager';

jest.mock('@mirvela/data/src/cycle/useHome', () => ({ useHome: () => undefined }));

const light = { theme: Theme.Light, preference: ThemePreference.Light, tokens: TOKENS.light, setTheme() {} };

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const inSight = (name: RegExp) => screen.queryAllByRole('button', { name });

test('a copy of the new month covers the strip until it has been rebuilt', async () => {
  jest.useFakeTimers({ now: new globalThis.Date('2025-12-22T12:00:00+03:30') });
  const onCenterChange = jest.fn();
  render(
    <ThemeContext value={light}>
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
  expect(screen.toJSON()).toBeNull();
  await wait(100);
  expect(inSight(/ 15 دی/)).toHaveLength(1);

  // The second pass also shows that the first slide has released its lock, because a press during
  // a slide is ignored.
  for (const [monthIndex, name] of [
    [10, / 15 بهمن/],
    [11, / 15 اسفند/],
  ] as const) {
    fireEvent.press(screen.getByRole('button', { name: 'ماه بعد' }));
    await wait(300);
    // At 300 ms, the 380 ms slide is still running, and the month is reported only after it ends.
    expect(onCenterChange).not.toHaveBeenCalledWith({ type: 'jalali', year: 1404, monthIndex });
    await wait(300);
    expect(onCenterChange).toHaveBeenLastCalledWith({ type: 'jalali', year: 1404, monthIndex });
    // Until the copy has been drawn and the strip rebuilt beneath it, nothing can be reached.
    expect(inSight(name)).toHaveLength(0);
    // Separate steps let React render in between, because an effect schedules the frames that move
    // the strip back.
    for (let frame = 0; frame < 4; frame += 1) await wait(50);
    expect(inSight(name)).toHaveLength(1);
  }
});
