import type { ViewabilityProps } from './listProps';
import { ViewabilityTracker } from './ViewabilityTracker';

type ViewabilityEvent = Parameters<NonNullable<ViewabilityProps<string>['onViewableItemsChanged']>>[0];

const createRows = (keys: string) => Array.from(keys, (key, index) => ({ item: key, key, index }));
const formatRows = (rows: { key: string; isViewable: boolean }[]) =>
  rows.map(({ key, isViewable }) => (isViewable ? key.toUpperCase() : key)).join('');

/** Records each event as "viewableItems/changed", with the keys of viewable rows in capitals: "Ab/b". */
function createTracker(viewabilityConfig?: ViewabilityProps<string>['viewabilityConfig']) {
  const events: string[] = [];
  const onViewableItemsChanged = ({ viewableItems, changed }: ViewabilityEvent) =>
    events.push(`${formatRows(viewableItems)}/${formatRows(changed)}`);
  return {
    events,
    tracker: new ViewabilityTracker(() => ({ onViewableItemsChanged, viewabilityConfig, rowCount: 10 })),
  };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('without a minimum time rows are viewable at once, and unchanged rows are reported only once', () => {
  const { events, tracker } = createTracker();
  tracker.update(createRows('ab'));
  tracker.update(createRows('ab'));
  tracker.update(createRows('bc'));
  expect(events).toEqual(['AB/AB', 'BC/C']);
});

test('a row becomes viewable after the minimum time, which starts again when the row returns', () => {
  const { events, tracker } = createTracker({ minimumViewTime: 2000 });
  tracker.update(createRows('ab'));
  jest.advanceTimersByTime(1500);
  tracker.update(createRows('bc'));
  jest.advanceTimersByTime(500);
  expect(events).toEqual(['ab/ab', 'bc/bc', 'Bc/c']);
  tracker.update(createRows('ac'));
  jest.advanceTimersByTime(1999);
  expect(events.slice(3)).toEqual(['ac/ac', 'aC/a']);
  tracker.stop();
  jest.advanceTimersByTime(5000);
  expect(events).toHaveLength(5);
});

test('rows are viewable only if they cover the required share of the list', () => {
  const { events, tracker } = createTracker({ viewAreaCoveragePercentThreshold: 30 });
  tracker.update(createRows('ab'));
  tracker.update(createRows('abc'));
  expect(events).toEqual(['ab/ab', 'ABC/C']);
});
