import { renderHook } from '@testing-library/react';
import { useSeenItems } from './useSeenItems';

type Item = { id: number };

const rows = (from: number, count: number) =>
  Array.from({ length: count }, (_, place) => {
    const index = from + place;
    return { item: { id: index }, key: `row ${index}`, index, isViewable: true };
  });

function open(options = {}) {
  const onSeen = jest.fn();
  const hook = renderHook((given) => useSeenItems<Item>({ onSeen, ...given }), { initialProps: options });
  const show = (
    viewableItems: Parameters<typeof hook.result.current.onViewableItemsChanged>[0]['viewableItems'],
  ) => hook.result.current.onViewableItemsChanged({ viewableItems });
  const batches = () => onSeen.mock.calls.map(([entries]) => entries.length);
  return { ...hook, onSeen, show, batches };
}

beforeEach(() => jest.useFakeTimers());

test('three rows go out together after five seconds, with their places', () => {
  const { onSeen, show } = open();
  show(rows(0, 3));
  jest.advanceTimersByTime(4999);
  expect(onSeen).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(onSeen.mock.calls).toEqual([[[0, 1, 2].map((index) => ({ item: { id: index }, index }))]]);
});

test('ten or more go out at once, and nothing waits behind them', () => {
  const { show, batches } = open();
  show(rows(0, 12));
  expect(batches()).toEqual([12]);
  show(rows(12, 9));
  jest.advanceTimersByTime(1000);
  show(rows(21, 2));
  jest.advanceTimersByTime(10_000);
  expect(batches()).toEqual([12, 11]);
});

test('a row counts once, by its key or its id, and only when it can be seen', () => {
  const { show, unmount, onSeen } = open();
  const row = { item: { id: 7 }, isViewable: true };
  show([row, { ...row, item: { id: 8 }, isViewable: false }]);
  show([row]);
  unmount();
  expect(onSeen.mock.calls).toEqual([[[{ item: { id: 7 }, index: -1 }]]]);
});

test('who leaves early, or listens anew, gets what is pending first', () => {
  const { show, batches, rerender, unmount } = open();
  show(rows(0, 2));
  const next = jest.fn();
  rerender({ onSeen: next });
  expect(batches()).toEqual([2]);
  show(rows(2, 1));
  unmount();
  expect([batches(), next.mock.calls.length]).toEqual([[2], 1]);
});

test('the caller’s settings win over the defaults', () => {
  const { result } = open({ viewabilityConfig: { itemVisiblePercentThreshold: 50 } });
  expect(result.current.viewabilityConfig).toEqual({
    itemVisiblePercentThreshold: 50,
    minimumViewTime: 2000,
  });
});
