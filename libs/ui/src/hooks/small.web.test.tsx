import { act, renderHook } from '@testing-library/react';
import { useAsyncMemo } from './useAsyncMemo';
import { useDelayUnmount } from './useDelayUnmount';
import { useThrottle } from './useThrottle';

test('a value that is prepared', async () => {
  const answers = new Map<number, { resolve: (text: string) => void; reject: () => void }>();
  const prepare = (run: number) =>
    run === 0 ? 'at once' : new Promise<string>((resolve, reject) => answers.set(run, { resolve, reject }));
  const { result, rerender } = renderHook(({ run }) => useAsyncMemo(() => prepare(run), [run]), {
    initialProps: { run: 0 },
  });
  expect(result.current).toEqual([undefined, true]);
  await act(async () => {});
  expect(result.current).toEqual(['at once', false]);

  rerender({ run: 1 });
  rerender({ run: 2 });
  expect(result.current).toEqual(['at once', true]);
  await act(async () => answers.get(2)?.resolve('second'));
  await act(async () => answers.get(1)?.resolve('first'));
  expect(result.current).toEqual(['second', false]);

  rerender({ run: 3 });
  await act(async () => answers.get(3)?.reject());
  expect(result.current).toEqual(['second', false]);
});

test('what leaves is drawn for a while, and stays when it comes back', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ mounted }) => useDelayUnmount(mounted, 300), {
    initialProps: { mounted: true },
  });
  const later = (time: number) => act(() => jest.advanceTimersByTime(time));
  expect(result.current).toBe(false);
  later(0);
  expect(result.current).toBe(true);
  rerender({ mounted: false });
  later(299);
  rerender({ mounted: true });
  later(1000);
  expect(result.current).toBe(true);
  rerender({ mounted: false });
  later(300);
  expect(result.current).toBe(false);
});

test('a throttled value moves once in an interval and ends at the latest', () => {
  jest.useFakeTimers();
  const { result, rerender } = renderHook(({ value }) => useThrottle(value, 100), {
    initialProps: { value: 0 },
  });
  const seen = [];
  for (let value = 1; value <= 25; value++) {
    rerender({ value });
    act(() => jest.advanceTimersByTime(10));
    seen.push(result.current);
  }
  expect(new Set(seen).size).toBeLessThanOrEqual(4);
  act(() => jest.advanceTimersByTime(100));
  expect(result.current).toBe(25);
});
