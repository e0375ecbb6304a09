/*
 * Checks when and with which rows `useSeenItems` calls `onSeen`, with fake timers so that no test
 * really waits. `createRows` builds visible rows, `renderSeenItems` renders the hook with a mock,
 * and `show` passes rows to the hook as a list would. The tests then move the clock, render again
 * or unmount, and compare the calls that the mock received.
 */
import { renderHook } from '@testing-library/react';
import { useSeenItems } from './useSeenItems';

type Item = { id: number };

const createRows = (firstIndex: number, count: number) =>
  Array.from({ length: count }, (_, offset) => {
    const index = firstIndex + offset;
    return { item: { id: index }, key: `row ${index}`, index, isViewable: true };
  });

function renderSeenItems(options = {}) {
  const onSeen = jest.fn();
  // The props are spread last, so a `rerender` with its own `onSeen` replaces the mock.
  const hook = renderHook((props) => useSeenItems<Item>({ onSeen, ...props }), { initialProps: options });
  const show = (
    viewableItems: Parameters<typeof hook.result.current.onViewableItemsChanged>[0]['viewableItems'],
  ) => hook.result.current.onViewableItemsChanged({ viewableItems });
  // Counts only the calls of the first mock, not those of an `onSeen` passed later.
  const getBatchSizes = () => onSeen.mock.calls.map(([entries]) => entries.length);
  return { ...hook, onSeen, show, getBatchSizes };
}

beforeEach(() => jest.useFakeTimers());

test('a small batch is reported after five seconds, with the index of each row', () => {
  const { onSeen, show } = renderSeenItems();
  show(createRows(0, 3));
  jest.advanceTimersByTime(4999);
  expect(onSeen).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1);
  expect(onSeen.mock.calls).toEqual([[[0, 1, 2].map((index) => ({ item: { id: index }, index }))]]);
});

test('a batch of ten or more rows is reported immediately', () => {
  const { show, getBatchSizes } = renderSeenItems();
  show(createRows(0, 12));
  expect(getBatchSizes()).toEqual([12]);
  // Nine rows stay below the batch size of 10 and only start the timer. Two more make 11, which
  // are reported at once; the ten seconds after that show that no further call follows.
  show(createRows(12, 9));
  jest.advanceTimersByTime(1000);
  show(createRows(21, 2));
  jest.advanceTimersByTime(10_000);
  expect(getBatchSizes()).toEqual([12, 11]);
});

test('each row is reported once, and only if it is visible', () => {
  const { show, unmount, onSeen } = renderSeenItems();
  // Without a `key` the hook recognizes the row by `item.id`, and without an `index` it reports
  // -1.
  const row = { item: { id: 7 }, isViewable: true };
  show([row, { ...row, item: { id: 8 }, isViewable: false }]);
  show([row]);
  // Reports the pending row without moving the clock.
  unmount();
  expect(onSeen.mock.calls).toEqual([[[{ item: { id: 7 }, index: -1 }]]]);
});

test('a new `onSeen` or an unmount reports the pending rows immediately to the previous `onSeen`', () => {
  const { show, getBatchSizes, rerender, unmount } = renderSeenItems();
  show(createRows(0, 2));
  const newOnSeen = jest.fn();
  rerender({ onSeen: newOnSeen });
  expect(getBatchSizes()).toEqual([2]);
  show(createRows(2, 1));
  unmount();
  // The third row went to the new function, so the first mock still has only its batch of two.
  expect([getBatchSizes(), newOnSeen.mock.calls.length]).toEqual([[2], 1]);
});

test('`viewabilityConfig` overrides single default settings', () => {
  const { result } = renderSeenItems({ viewabilityConfig: { itemVisiblePercentThreshold: 50 } });
  expect(result.current.viewabilityConfig).toEqual({
    itemVisiblePercentThreshold: 50,
    minimumViewTime: 2000,
  });
});
