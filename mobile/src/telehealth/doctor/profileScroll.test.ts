import { isWeb } from '@mirvela/core';
import { COVERED, ProfileScroll, TABS, TABS_HEIGHT } from './profileScroll';

/** Tabs end at 300, then three sections of 400 each. */
function page() {
  const scroll = new ProfileScroll();
  scroll.place(TABS, 300 - TABS_HEIGHT, TABS_HEIGHT);
  for (const [index, id] of ['0', '1', '3'].entries()) scroll.place(id, 300 + index * 400, 400);
  scroll.setTabs(['0', '1', '3']);
  return scroll;
}
const turn = isWeb ? 280 : 325;

afterEach(() => jest.useRealTimers());

test.each([
  [0, '0'],
  [699 - COVERED - 1, '0'],
  [700 - COVERED, '1'],
  [1100 - COVERED, '3'],
  [9000, '3'],
])('at %i the tab "%s" is active', (offset, active) => {
  const scroll = page();
  scroll.handleScroll(offset);
  expect(scroll.read().active).toBe(active);
});

test('before anything has its place, the first tab is active', () => {
  const scroll = new ProfileScroll();
  scroll.setTabs(['1', '3']);
  expect(scroll.read().active).toBe('1');
});

test('the tabs move into the header as the others leave, and only that is told', () => {
  const scroll = page();
  const listener = jest.fn();
  scroll.subscribe(listener);
  for (const offset of [10, turn, turn + 1, turn + 2, turn]) scroll.handleScroll(offset);
  expect(listener).toHaveBeenCalledTimes(2);
  expect(scroll.read().isSticky).toBe(false);
});

test('a tab that was pressed stays active on the way, and the last press counts', () => {
  jest.useFakeTimers();
  const scroll = page();
  const arrived = [jest.fn(), jest.fn()];
  scroll.aim('1', arrived[0]);
  jest.advanceTimersByTime(900);
  expect(scroll.aim('3', arrived[1])).toBe(1100 - COVERED);
  jest.advanceTimersByTime(900);
  scroll.handleScroll(500);
  expect(scroll.read()).toEqual({ isSticky: true, active: '3' });
  jest.advanceTimersByTime(100);
  expect(arrived.map((call) => call.mock.calls.length)).toEqual([0, 1]);
  scroll.handleScroll(500);
  expect(scroll.read().active).toBe('0');
});

test('a section without a place is reached at once', () => {
  const arrived = jest.fn();
  expect(page().aim('4', arrived)).toBeUndefined();
  expect(arrived).toHaveBeenCalled();
});
