/*
 * Feeds the tracker made-up section positions and scroll events and compares the state that comes
 * back. Apart from one case without positions, the tests start from `createList`, whose `scroll`
 * sends an event and returns the resulting state. Fake timers replace the clock, because selecting
 * a tab starts a timeout that holds the selection until it fires.
 */
import { STICKY_BAR_HEIGHT, VisibleSectionTracker } from './VisibleSectionTracker';

const OFFSET_WHERE_STICKY_BAR_APPEARS = 300;

/** Creates a list with a height of 2000 in a window of 500. Its sections start at 300, 700 and 1100. */
function createList() {
  const sectionTracker = new VisibleSectionTracker();
  sectionTracker.setOffsetWhereStickyBarAppears(OFFSET_WHERE_STICKY_BAR_APPEARS);
  for (const [index, id] of ['about', 'visits', 'reviews'].entries())
    sectionTracker.setSectionTop(id, 300 + index * 400);
  sectionTracker.setSectionIds(['about', 'visits', 'reviews']);
  const scroll = (y: number) => {
    const [layoutMeasurement, contentSize] = [{ height: 500 }, { height: 2000 }];
    sectionTracker.onScroll({ nativeEvent: { contentOffset: { y }, layoutMeasurement, contentSize } });
    return sectionTracker.getState();
  };
  return { sectionTracker, scroll };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// The tracker compares section tops with `y + 48 + 1`. Offset 650 gives 699, short of 700, so
// "about" stays active. Offset 651.6 gives 700.6, so "visits" is reached. The bar needs an offset
// strictly above 300.
test.each([
  [-40, 'about', false],
  [OFFSET_WHERE_STICKY_BAR_APPEARS, 'about', false],
  [OFFSET_WHERE_STICKY_BAR_APPEARS + 1, 'about', true],
  [700 - STICKY_BAR_HEIGHT - 2, 'about', true],
  // Browsers may stop at a fraction of a pixel.
  [700 - STICKY_BAR_HEIGHT - 0.4, 'visits', true],
  [1100 - STICKY_BAR_HEIGHT, 'reviews', true],
])('at offset %d the active section is "%s" (sticky bar: %s)', (y, activeSectionId, isStickyBarVisible) => {
  expect(createList().scroll(y)).toEqual({ activeSectionId, isStickyBarVisible });
});

test('at the end of the list the last section is active, however short it is', () => {
  const { sectionTracker, scroll } = createList();
  sectionTracker.setSectionTop('reviews', 1900);
  // The window's bottom is at 1479 + 500 = 1979, one short of the limit 2000 - 20 = 1980, so the
  // section tops still decide.
  expect(scroll(1479).activeSectionId).toBe('visits');
  expect(scroll(1480).activeSectionId).toBe('reviews');
});

test('the first section is active until sections report their positions', () => {
  const sectionTracker = new VisibleSectionTracker();
  // A missing top counts as infinitely far down, so the search falls back to index 0.
  sectionTracker.setSectionIds(['about', 'reviews']);
  expect(sectionTracker.getState()).toEqual({ activeSectionId: 'about', isStickyBarVisible: false });
});

test('listeners are only called when the state changes', () => {
  const { sectionTracker, scroll } = createList();
  const listener = jest.fn();
  sectionTracker.subscribe(listener);
  // Only 310 (the bar appears) and 710 (710 + 49 passes 700) change the state.
  for (const y of [10, 20, 310, 320, 330, 710, 720]) scroll(y);
  expect(listener).toHaveBeenCalledTimes(2);
});

test('scrolling to a section selects it until the list arrives, and replaces an earlier target', () => {
  const { sectionTracker, scroll } = createList();
  scroll(320);
  const onScrollEnds = [jest.fn(), jest.fn()] as const;
  expect(sectionTracker.selectTabAndGetOffset('visits', onScrollEnds[0])).toBe(700 - STICKY_BAR_HEIGHT);
  expect(sectionTracker.getState()).toEqual({ activeSectionId: 'visits', isStickyBarVisible: true });
  jest.advanceTimersByTime(900);
  sectionTracker.selectTabAndGetOffset('reviews', onScrollEnds[1]);
  // Now 1800 ms have passed. The second selection cleared the first timer, due at 1000, and its
  // own is due at 900 + 1000 = 1900.
  jest.advanceTimersByTime(900);
  expect(scroll(500).activeSectionId).toBe('reviews');
  jest.advanceTimersByTime(100);
  expect(onScrollEnds.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  expect(scroll(500).activeSectionId).toBe('about');
});

test('the sticky bar hides at once when the list scrolls to a section that needs no bar', () => {
  const { sectionTracker, scroll } = createList();
  scroll(900);
  expect(sectionTracker.selectTabAndGetOffset('about', jest.fn())).toBe(300 - STICKY_BAR_HEIGHT);
  expect(sectionTracker.getState()).toEqual({ activeSectionId: 'about', isStickyBarVisible: false });
  // The target offset 252 still counts: min(600, 252) isn't above 300, so the bar stays hidden on
  // the way.
  expect(scroll(600).isStickyBarVisible).toBe(false);
});

test('scrolling to an unknown section calls onArrival at once', () => {
  const onArrival = jest.fn();
  expect(createList().sectionTracker.selectTabAndGetOffset('unknown', onArrival)).toBeUndefined();
  expect(onArrival).toHaveBeenCalled();
});
