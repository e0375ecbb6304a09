/*
 * Runs each hook on its own through `renderHook` and reads what it returns at chosen moments. The
 * async test settles its promises by hand, in an order it picks; the two timer tests install fake
 * timers before rendering, so that the hooks' timeouts run only when the test advances the clock.
 */
import { act, renderHook } from '@testing-library/react';
import { useAsyncMemo } from './useAsyncMemo';
import { useDelayUnmount } from './useDelayUnmount';
import { useThrottle } from './useThrottle';

test('useAsyncMemo ignores outdated results and keeps the last value after an error', async () => {
  const pendingRuns = new Map<number, { resolve: (text: string) => void; reject: () => void }>();
  // Run 0 returns a plain string and the later runs return promises, so both kinds of result are
  // covered. The map keeps the callbacks of each run for settling it later.
  const compute = (run: number) =>
    run === 0
      ? 'at once'
      : new Promise<string>((resolve, reject) => pendingRuns.set(run, { resolve, reject }));
  const { result, rerender } = renderHook(({ run }) => useAsyncMemo(() => compute(run), [run]), {
    initialProps: { run: 0 },
  });
  expect(result.current).toEqual([undefined, true]);
  await act(async () => {});
  expect(result.current).toEqual(['at once', false]);

  rerender({ run: 1 });
  rerender({ run: 2 });
  expect(result.current).toEqual(['at once', true]);
  // Run 2 finishes before run 1. The late 'first' belongs to outdated dependencies and must not
  // replace 'second'.
  await act(async () => pendingRuns.get(2)?.resolve('second'));
  await act(async () => pendingRuns.get(1)?.resolve('first'));
  expect(result.current).toEqual(['second', false]);

  rerender({ run: 3 });
  // A failed run ends the loading state, but the value of run 2 stays.
  await act(async () => pendingRuns.get(3)?.reject());
  expect(result.current).toEqual(['second', false]);
});

test('useDelayUnmount stays true for the delay, and longer if the element is mounted again', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ mounted }) => useDelayUnmount(mounted, 300), {
    initialProps: { mounted: true },
  });
  const advanceTime = (time: number) => act(() => jest.advanceTimersByTime(time));
  // Even an element that starts mounted counts as unmounted until a timer of 0 ms has run.
  expect(result.current).toBe(false);
  advanceTime(0);
  expect(result.current).toBe(true);
  rerender({ mounted: false });
  // One millisecond before the delay ends, the element is mounted again. If the old timeout
  // survived, it would fire during the next 1000 ms and the result would turn false.
  advanceTime(299);
  rerender({ mounted: true });
  advanceTime(1000);
  expect(result.current).toBe(true);
  rerender({ mounted: false });
  advanceTime(300);
  expect(result.current).toBe(false);
});

test('useThrottle changes at most once per interval and ends with the latest value', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ value }) => useThrottle(value, 100), {
    initialProps: { value: 0 },
  });
  const throttledValues = [];
  // The 25 values arrive 10 ms apart, so 250 ms pass. The hook shows 1 at once, 10 after 100 ms
  // and 20 after 200 ms: three different values, within the limit of 4.
  for (let value = 1; value <= 25; value++) {
    rerender({ value });
    act(() => jest.advanceTimersByTime(10));
    throttledValues.push(result.current);
  }
  expect(new Set(throttledValues).size).toBeLessThanOrEqual(4);
  // 25 is still waiting when the loop ends, as its turn comes at 300 ms.
  act(() => jest.advanceTimersByTime(100));
  expect(result.current).toBe(25);
});
