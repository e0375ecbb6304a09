import { ApiQueryClient } from './ApiQueryClient';

const notes = ['notes', 7];
const profile = ['profile'];
const client = new ApiQueryClient();
afterEach(() => client.clear());

test.each<[string, () => unknown, unknown]>([
  ['invalidateQueries(key)', () => client.invalidateQueries(['notes']), [true, false]],
  ['removeQueries(key)', () => client.removeQueries(['notes']), [undefined, false]],
  ['removeQueries(filters)', () => client.removeQueries({ queryKey: profile }), [false, undefined]],
  ['removeQueries()', () => client.removeQueries(), [undefined, undefined]],
])('%s changes only the selected queries', (_call, changeQueries, expectedStates) => {
  for (const key of [notes, profile]) client.setQueryData(key, 'cached');
  changeQueries();
  expect([notes, profile].map((key) => client.getQueryState(key)?.isInvalidated)).toEqual(expectedStates);
});

test('cancelQueries(key) cancels only the requests of this key', async () => {
  const startRequest = (queryKey: unknown[]) =>
    client.fetchQuery({ queryKey, queryFn: () => new Promise<string>(() => undefined) });
  for (const key of [notes, profile]) startRequest(key).catch(() => undefined);
  await client.cancelQueries(['notes']);
  expect([notes, profile].map((key) => client.getQueryState(key)?.fetchStatus)).toEqual(['idle', 'fetching']);
});
