import type { Viewability } from './listProps';
import { SeenRows } from './SeenRows';

type Info = Parameters<NonNullable<Viewability<string>['onViewableItemsChanged']>>[0];

const rowsOf = (text: string) => Array.from(text, (key, index) => ({ item: key, key, index }));
const keys = (tokens: { key: string; isViewable: boolean }[]) =>
  tokens.map(({ key, isViewable }) => (isViewable ? key.toUpperCase() : key)).join('');

/** What was told, as "viewable items/changed"; seen rows are capitals. */
function listen(viewabilityConfig?: Viewability<string>['viewabilityConfig']) {
  const told: string[] = [];
  const onViewableItemsChanged = ({ viewableItems, changed }: Info) =>
    told.push(`${keys(viewableItems)}/${keys(changed)}`);
  return { told, rows: new SeenRows(() => ({ onViewableItemsChanged, viewabilityConfig, count: 10 })) };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('rows count at once where no time is asked for, and the same ones are told once', () => {
  const { told, rows } = listen();
  rows.report(rowsOf('ab'));
  rows.report(rowsOf('ab'));
  rows.report(rowsOf('bc'));
  expect(told).toEqual(['AB/AB', 'BC/C']);
});

test('a row is seen once it has rested, also when nothing else happens, and starts anew when it comes back', () => {
  const { told, rows } = listen({ minimumViewTime: 2000 });
  rows.report(rowsOf('ab'));
  jest.advanceTimersByTime(1500);
  rows.report(rowsOf('bc'));
  jest.advanceTimersByTime(500);
  expect(told).toEqual(['ab/ab', 'bc/bc', 'Bc/c']);
  rows.report(rowsOf('ac'));
  jest.advanceTimersByTime(1999);
  expect(told.slice(3)).toEqual(['ac/ac', 'aC/a']);
  rows.stop();
  jest.advanceTimersByTime(5000);
  expect(told).toHaveLength(5);
});

test('a part of the list may have to show', () => {
  const { told, rows } = listen({ viewAreaCoveragePercentThreshold: 30 });
  rows.report(rowsOf('ab'));
  rows.report(rowsOf('abc'));
  expect(told).toEqual(['ab/ab', 'ABC/C']);
});
