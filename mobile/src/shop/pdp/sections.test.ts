import { Sections } from './sections';

const GALLERY = 300;

/** Three sections side by side, 2000 high in a window of 500. The first came last. */
function page() {
  const sections = new Sections(() => GALLERY);
  sections.register('description', 700, 400);
  sections.register('reviews', 1100, 60);
  sections.register('introduction', 0, 700);
  const scroll = (y: number) => {
    const nativeEvent = {
      contentOffset: { y },
      layoutMeasurement: { height: 500 },
      contentSize: { height: 2000 },
    };
    sections.onScroll({ nativeEvent });
    return sections.read();
  };
  return { sections, scroll };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  [-40, 'introduction', false],
  [300, 'introduction', false],
  [301, 'introduction', true],
  [698, 'introduction', true],
  // Browsers stop at parts of a pixel.
  [699.6, 'description', true],
  [1100, 'reviews', true],
  [1479, 'reviews', true],
])('at %d the section in sight is "%s"', (y, active, sticky) => {
  expect(page().scroll(y)).toMatchObject({ active, sticky });
});

test('near the end the section that came last counts, and the bar stays as it is', () => {
  const { sections, scroll } = page();
  expect(scroll(1480)).toMatchObject({ active: 'introduction', sticky: false });
  sections.unregister('reviews');
  sections.register('reviews', 1100, 60);
  sections.register('description', 700, 500);
  expect(scroll(1480).active).toBe('reviews');
});

test('only what changes is told', () => {
  const { sections, scroll } = page();
  const listener = jest.fn();
  sections.subscribe(listener);
  for (const y of [10, 20, 310, 320, 330, 710, 720]) scroll(y);
  expect(listener).toHaveBeenCalledTimes(3);
});

test('a section that is called for is marked at once and stays so on the way', async () => {
  const { sections, scroll } = page();
  scroll(320);
  expect(sections.aim('description')).toBe(700);
  const first = jest.fn();
  sections.arrival().then(first);
  expect(scroll(1200).active).toBe('description');
  jest.advanceTimersByTime(800);
  expect(sections.aim('introduction', -48)).toBe(0);
  expect(sections.read()).toMatchObject({ active: 'introduction', sticky: false });
  const second = jest.fn();
  sections.arrival().then(second);
  await jest.advanceTimersByTimeAsync(800);
  expect(scroll(1200).active).toBe('introduction');
  expect(first).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(100);
  expect([first, second].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  expect(scroll(1200).active).toBe('reviews');
  expect(sections.aim('unknown')).toBeUndefined();
});
