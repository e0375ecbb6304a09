import { pageState } from './pageState';

type Query = Exclude<Parameters<typeof pageState>[0], false | undefined | readonly unknown[]>;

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
  ['content', pageState(there())],
  ['content', pageState(false)],
  ['content', pageState(stale())],
  ['loading', pageState(loading())],
  ['loading', pageState([there(), loading()])],
  ['error', pageState([loading(), failed()])],
  ['loading', pageState(there(), { waitsFor: [loading()] })],
  ['content', pageState(there(), { waitsFor: [failed()] })],
  ['content', pageState(there(), { waitsFor: [retried()] })],
  ['error', pageState(failed(), { waitsFor: [loading()] })],
  ['content', pageState(there(), { alongside: [loading()] })],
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
  pageState(list, { waitsFor: [wallets], alongside: [filters, ...others] }).onRetry();
  expect(queries.map(({ refetch }) => jest.mocked(refetch).mock.calls.length)).toEqual([1, 1, 1, 0, 0]);
  expect(queries.map(({ remove }) => jest.mocked(remove).mock.calls.length)).toEqual([0, 0, 1, 0, 0]);
});

test.each([
  [refused(404), 'Gone'],
  [refused(500), 'Broken'],
  [empty(), 'Gone'],
])('a page of one thing tells a fault from what is gone (%#)', (record, errorMessage) => {
  const state = pageState(record, { gone: 'Gone' });
  expect(state).toMatchObject({ isLoading: false, isError: true, errorMessage });
  state.onRetry();
  expect(record.refetch).toHaveBeenCalledTimes(1);
});
