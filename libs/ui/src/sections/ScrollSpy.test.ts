import { BAR_HEIGHT, ScrollSpy } from './ScrollSpy';

const BAR_FROM = 300;

/** Three sections side by side, the first two with 400 each, in a list of 2000 and a window of 500. */
function page() {
  const spy = new ScrollSpy();
  spy.setBarThreshold(BAR_FROM);
  for (const [index, id] of ['about', 'visits', 'reviews'].entries()) spy.register(id, 300 + index * 400);
  spy.setTabs(['about', 'visits', 'reviews']);
  const scroll = (y: number) => {
    const [layoutMeasurement, contentSize] = [{ height: 500 }, { height: 2000 }];
    spy.onScroll({ nativeEvent: { contentOffset: { y }, layoutMeasurement, contentSize } });
    return spy.read();
  };
  return { spy, scroll };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [-40, 'about', false],
  [BAR_FROM, 'about', false],
  [BAR_FROM + 1, 'about', true],
  [700 - BAR_HEIGHT - 2, 'about', true],
  // Browsers stop at parts of a pixel.
  [700 - BAR_HEIGHT - 0.4, 'visits', true],
  [1100 - BAR_HEIGHT, 'reviews', true],
])('at %d the section in sight is "%s"', (y, active, sticky) => {
  expect(page().scroll(y)).toEqual({ active, sticky });
});

test('at the end the last section counts, however short it is', () => {
  const { spy, scroll } = page();
  spy.register('reviews', 1900);
  expect(scroll(1479).active).toBe('visits');
  expect(scroll(1480).active).toBe('reviews');
});

test('before anything has its place, the first tab is active', () => {
  const spy = new ScrollSpy();
  spy.setTabs(['about', 'reviews']);
  expect(spy.read()).toEqual({ active: 'about', sticky: false });
});

test('only what changes is told', () => {
  const { spy, scroll } = page();
  const listener = jest.fn();
  spy.subscribe(listener);
  for (const y of [10, 20, 310, 320, 330, 710, 720]) scroll(y);
  expect(listener).toHaveBeenCalledTimes(2);
});

test('a section that is called for is marked at once and stays so on the way, and the last call counts', () => {
  const { spy, scroll } = page();
  scroll(320);
  const arrived = [jest.fn(), jest.fn()] as const;
  expect(spy.startScrollTo('visits', arrived[0])).toBe(700 - BAR_HEIGHT);
  expect(spy.read()).toEqual({ active: 'visits', sticky: true });
  jest.advanceTimersByTime(900);
  spy.startScrollTo('reviews', arrived[1]);
  jest.advanceTimersByTime(900);
  expect(scroll(500).active).toBe('reviews');
  jest.advanceTimersByTime(100);
  expect(arrived.map(({ mock }) => mock.calls.length)).toEqual([0, 1]);
  expect(scroll(500).active).toBe('about');
});

test('the bar goes at once when the way leads to where there is none', () => {
  const { spy, scroll } = page();
  scroll(900);
  expect(spy.startScrollTo('about', jest.fn())).toBe(300 - BAR_HEIGHT);
  expect(spy.read()).toEqual({ active: 'about', sticky: false });
  expect(scroll(600).sticky).toBe(false);
});

test('a section without a place is reached at once', () => {
  const arrived = jest.fn();
  expect(page().spy.startScrollTo('unknown', arrived)).toBeUndefined();
  expect(arrived).toHaveBeenCalled();
});
