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
