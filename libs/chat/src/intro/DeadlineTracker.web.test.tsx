/*
 * Checks the countdown text at the start, after one tick and after a clock jump, all against a
 * faked clock.
 */
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, render, screen } from '@testing-library/react';
import { DeadlineTracker } from './DeadlineTracker';

const NOW = new globalThis.Date('2025-12-22T08:30:00Z').getTime();
const toIsoDate = (seconds: number) => new globalThis.Date(NOW + seconds * 1000).toISOString();

afterEach(() => jest.useRealTimers());

// 7509 seconds are 2 hours, 5 minutes and 9 seconds. The last row starts past the deadline and
// stays at zero.
test.each<[remainingSeconds: number, expectedText: string, nextText: string]>([
  [7509, '02:05:09', '02:05:08'],
  [367_200, '102:00:00', '101:59:59'],
  [1, '00:00:01', '00:00:00'],
  [-60, '00:00:00', '00:00:00'],
])(
  'with %i seconds left, the countdown shows %s, and is correct after the phone has slept',
  (remainingSeconds, expectedText, nextText) => {
    // Must come before the render, which reads the clock and starts the interval.
    jest.useFakeTimers({ now: NOW });
    render(
      <ThemeProvider>
        <DeadlineTracker slaDeadline={toIsoDate(remainingSeconds)} creationDate={toIsoDate(-60)} />
      </ThemeProvider>,
    );
    const timer = screen.getByRole('timer');
    expect(timer.textContent).toBe(expectedText);
    act(() => jest.advanceTimersByTime(1000));
    expect(timer.textContent).toBe(nextText);
    // The clock jumps ahead without timer events, as it does when a phone sleeps.
    jest.setSystemTime(NOW + remainingSeconds * 1000 + 5000);
    // The next tick reads the new time. Counting ticks would give 02:05:06 in the first row.
    act(() => jest.advanceTimersByTime(2000));
    expect(timer.textContent).toBe('00:00:00');
  },
);
