import { getPageState } from './getPageState';

type Query = Exclude<Parameters<typeof getPageState>[0], false | undefined | readonly unknown[]>;

const query = (state: Partial<Query>) =>
  ({
    isLoading: false,
    isInitialLoading: false,
    isLoadingError: false,
    errorUpdateCount: 0,
    error: { message: 'Broken' },
    remove: jest.fn(),
    refetch: jest.fn(),
    ...state,
  }) as unknown as Query;

const there = () => query({});
const loading = () => query({ isLoading: true, isInitialLoading: true });
const disabled = () => query({ isLoading: true });
const failed = () => query({ isLoadingError: true, errorUpdateCount: 1 });
const retried = () => query({ isLoading: true, isInitialLoading: true, errorUpdateCount: 1 });
const refused = (code: number) =>
  query({ isLoadingError: true, error: { message: 'Broken', code, source: undefined } });
const empty = () => query({ isSuccess: true, data: undefined });
const stale = () => query({ isError: true, errorUpdateCount: 1 });

test.each([
  ['content', getPageState(there())],
  ['content', getPageState(false)],
  ['content', getPageState(stale())],
  ['loading', getPageState(loading())],
  ['loading', getPageState([there(), loading()])],
  ['error', getPageState([loading(), failed()])],
  ['loading', getPageState(there(), { alsoWaitFor: [loading()] })],
  ['content', getPageState(there(), { alsoWaitFor: [failed()] })],
  ['content', getPageState(there(), { alsoWaitFor: [retried()] })],
  ['error', getPageState(failed(), { alsoWaitFor: [loading()] })],
  ['content', getPageState(there(), { alsoRetry: [loading()] })],
])('a page shows %s (%#)', (shown, { isLoading, isError, errorMessage }) => {
  expect({ isLoading, isError, errorMessage }).toEqual({
    isLoading: shown === 'loading',
    isError: shown === 'error',
    errorMessage: shown === 'error' ? 'Broken' : undefined,
  });
});

test('a retry asks for all that is missing, and joins no attempt that is on its way', () => {
  const queries = [failed(), failed(), loading(), there(), disabled()] as const;
  const [list, wallets, filters, ...others] = queries;
  getPageState(list, { alsoWaitFor: [wallets], alsoRetry: [filters, ...others] }).onRetry();
  expect(queries.map(({ refetch }) => jest.mocked(refetch).mock.calls.length)).toEqual([1, 1, 1, 0, 0]);
  expect(queries.map(({ remove }) => jest.mocked(remove).mock.calls.length)).toEqual([0, 0, 1, 0, 0]);
});

test.each([
  [refused(404), 'Gone'],
  [refused(500), 'Broken'],
  [empty(), 'Gone'],
])('a page of one thing tells a fault from what is gone (%#)', (record, errorMessage) => {
  const state = getPageState(record, { notFoundMessage: 'Gone' });
  expect(state).toMatchObject({ isLoading: false, isError: true, errorMessage });
  state.onRetry();
  expect(record.refetch).toHaveBeenCalledTimes(1);
});
