import { getPageState } from './getPageState';

type Query = Exclude<Parameters<typeof getPageState>[0], false | undefined | readonly unknown[]>;

const createQuery = (state: Partial<Query>) =>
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

const loaded = () => createQuery({});
const loading = () => createQuery({ isLoading: true, isInitialLoading: true });
const disabled = () => createQuery({ isLoading: true });
const failed = () => createQuery({ isLoadingError: true, errorUpdateCount: 1 });
const retrying = () => createQuery({ isLoading: true, isInitialLoading: true, errorUpdateCount: 1 });
const failedWithCode = (code: number) =>
  createQuery({ isLoadingError: true, error: { message: 'Broken', code, source: undefined } });
const empty = () => createQuery({ isSuccess: true, data: undefined });
const failedRefetch = () => createQuery({ isError: true, errorUpdateCount: 1 });

test.each([
  ['content', getPageState(loaded())],
  ['content', getPageState(false)],
  ['content', getPageState(failedRefetch())],
  ['loading', getPageState(loading())],
  ['loading', getPageState([loaded(), loading()])],
  ['error', getPageState([loading(), failed()])],
  ['loading', getPageState(loaded(), { optionalQueries: [loading()] })],
  ['content', getPageState(loaded(), { optionalQueries: [failed()] })],
  ['content', getPageState(loaded(), { optionalQueries: [retrying()] })],
  ['error', getPageState(failed(), { optionalQueries: [loading()] })],
  ['content', getPageState(loaded(), { otherQueriesToRetry: [loading()] })],
])('a page shows %s (%#)', (expected, { isLoading, isError, errorMessage }) => {
  expect({ isLoading, isError, errorMessage }).toEqual({
    isLoading: expected === 'loading',
    isError: expected === 'error',
    errorMessage: expected === 'error' ? 'Broken' : undefined,
  });
});

test('a retry refetches all queries without data, and replaces pending requests', () => {
  const queries = [failed(), failed(), loading(), loaded(), disabled()] as const;
  const [list, wallets, filters, ...otherQueries] = queries;
  getPageState(list, {
    optionalQueries: [wallets],
    otherQueriesToRetry: [filters, ...otherQueries],
  }).onRetry();
  expect(queries.map(({ refetch }) => jest.mocked(refetch).mock.calls.length)).toEqual([1, 1, 1, 0, 0]);
  expect(queries.map(({ remove }) => jest.mocked(remove).mock.calls.length)).toEqual([0, 0, 1, 0, 0]);
});

test.each([
  [failedWithCode(404), 'Gone'],
  [failedWithCode(500), 'Broken'],
  [empty(), 'Gone'],
])(
  'with notFoundMessage, missing content has a different message from other errors (%#)',
  (record, errorMessage) => {
    const state = getPageState(record, { notFoundMessage: 'Gone' });
    expect(state).toMatchObject({ isLoading: false, isError: true, errorMessage });
    state.onRetry();
    expect(record.refetch).toHaveBeenCalledTimes(1);
  },
);
