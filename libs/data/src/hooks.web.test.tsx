/*
 * Runs the data hooks against a faked network and checks the requests they send and the state of
 * their query cache. A replaced axios adapter records requests as text and answers from a map of
 * bodies. Both are module variables that start empty in each test, so a test fills in its bodies
 * before it triggers a request. Most cases come from tables. The query table has a second job: it
 * fills the cache whose entries the mutation and invalidation tests then inspect. The later tests
 * cover paging, page layouts and error messages.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import type { ActiveExperiment } from './account/experiments';
import type { AssistNode } from './assistant/types';
import { FetchApi } from './client/FetchApi';
import type { CommunityCommentItem } from './community/types';
import { DEFAULT_BODY, expectHandlersToBeCalled, getHandlers, onError } from './hookCases/handlers';
import {
  ADDRESS,
  DOCTOR_HOOKS,
  HOME_HOOKS,
  MUTATIONS,
  REMINDER,
  REMINDER_HOOKS,
  VISIT_LIST_HOOKS,
} from './hookCases/mutations';
import { COMMENT_FILTERS, COMMENTS_PATH, getQueryKey, QUERIES } from './hookCases/queries';
import type { HookName, Hooks } from './hookCases/types';
import * as hooks from './hooks';
import { QueryClientProvider } from './query/QueryClientProvider';
import { useServerPrefetchInfiniteQuery, useServerPrefetchQuery } from './query/serverPrefetch';
import type { QueryKey } from './query/types';
import { useQueryClient } from './query/useQueryClient';
import { setCrashlyticsUser } from './telemetry';

// Jest hoists this call above the imports, so the hooks load with the mock too. The rest of the
// telemetry module stays real.
jest.mock('./telemetry', () => ({ ...jest.requireActual('./telemetry'), setCrashlyticsUser: jest.fn() }));

/** Mocked response bodies. Keys are paths without their query. */
let responseBodies: Record<string, unknown> = {};
/**
 * Requests as text, in the order in which the adapter received them, failed ones included.
 */
let sentRequests: string[] = [];

/** Describes a request as text: method, URL and body, and for how many seconds a web server may cache the response. */
function describeRequest(request: InternalAxiosRequestConfig) {
  // getUri joins the base URL, the path and the query parameters. A leading slash of the path is
  // lost in that join, so the body stored under "/v2/question_list/" belongs to the request "GET
  // v2/question_list/?offset=0&limit=60".
  const url = axios.getUri(request).replace(FetchApi.baseURL, '');
  const cacheTime = request.serverCacheTtl && `cached for ${request.serverCacheTtl}`;
  // By now axios has turned the body into text. Parts that are missing leave no gap: a GET with a
  // cache time of 60 becomes "GET shop/v1/x/ cached for 60".
  return [request.method?.toUpperCase(), url, request.data, cacheTime].filter(Boolean).join(' ');
}

beforeAll(async () => {
  // Has the three parts of a JWT. Its expiry time is in seconds and lies in the year 2096, so the
  // token is still valid when the tests run.
  const accessToken = `a.${btoa('{"exp":4000000000}')}.a`;
  await FetchApi.initialize({
    env: 'production',
    getAccess: () => accessToken,
    getRefresh: () => 'refresh token',
  });
  // Only the network step is replaced. Interceptors and the conversion of bodies by axios still
  // run, so the tests cover them as well.
  FetchApi.instance.defaults.adapter = async (config) => {
    // Recorded before the body is looked up, so that a request that is about to fail is listed
    // too.
    sentRequests.push(describeRequest(config));
    // The lookup ignores the method and the query parameters. A GET and a POST to the same path
    // get the same body, and a path that has no body gets the default one.
    const body = responseBodies[config.url ?? ''] ?? DEFAULT_BODY;
    // An Error as the body stands for a request that got no response.
    if (body instanceof Error) throw body;
    return {
      data: JSON.stringify(body),
      status: 200,
      statusText: '',
      headers: {},
      config,
    } as AxiosResponse;
  };
});

beforeEach(() => {
  sentRequests = [];
  responseBodies = {};
  // Clears the recorded calls but keeps mock implementations. The tables share handlers such as
  // onError, so without this their calls would add up from test to test.
  jest.clearAllMocks();
});

const hooksByName = { ...hooks };

/** Renders a hook by its name. Also returns the query cache that it uses. */
function renderHookByName<Result>(name: HookName, args: readonly unknown[] = []) {
  // The tables hold hooks of many signatures, so the argument types are dropped here. Tables such
  // as INVALIDATIONS check them instead.
  const hook = hooksByName[name] as (...args: readonly unknown[]) => Result;
  // The hook and useQueryClient run in the same component, so they see the same provider and the
  // returned cache is the one the hook works with.
  const { result } = renderHook(() => ({ hook: hook(...args), cache: useQueryClient().queryClient }), {
    wrapper: QueryClientProvider,
  });
  // The cache is read once, but result.current is replaced by later renders. Read it again after
  // each update instead of keeping the hook's old return value.
  return { result, cache: result.current.cache };
}

test.each(QUERIES)('%s sends its request and caches the response under its key', async (...query) => {
  const [name, args, request] = query;
  const { cache } = renderHookByName(name, args);
  await waitFor(() => expect(sentRequests).toEqual([request]));
  const entries = cache.getQueryCache().getAll();
  // Compares the whole cache, so the test also fails if the hook adds a second entry or if the
  // cache doesn't start empty.
  expect(entries.map(({ queryKey }) => queryKey)).toEqual([getQueryKey(query)]);
  // Handlers in the arguments run after the response, which may be later than the moment the
  // request was recorded.
  await waitFor(() => expectHandlersToBeCalled(args));
});

/**
 * Fills the cache with an entry for each query above. Returns a function that lists the hooks whose entries were
 * invalidated.
 */
function fillCacheAndTrackInvalidation(cache: ReturnType<typeof renderHookByName>['cache']) {
  // No mounted component observes entries that are filled in this way. Invalidating them just
  // marks them and sends no new request, so a mutation test can expect a single request.
  for (const query of QUERIES) cache.setQueryData(getQueryKey(query), {});
  return () => {
    // Reads the state at the time of the call, so call the returned function after the action. One
    // invalidated entry is enough for a hook to count.
    const invalidated = QUERIES.filter((query) => cache.getQueryState(getQueryKey(query))?.isInvalidated);
    // A hook can have several rows in QUERIES. The Set lists its name once, however many of its
    // entries were hit.
    return [...new Set(invalidated.map(([name]) => name))];
  };
}

// A row that names no hooks expects that nothing is invalidated, because the list then defaults to
// empty.
test.each(MUTATIONS)(
  '%s sends its request and invalidates the affected queries',
  async (name, args, variables, request, invalidatedHooks = []) => {
    const { result, cache } = renderHookByName<{ mutateAsync: (variables: unknown) => Promise<unknown> }>(
      name,
      args,
    );
    // Must come before the mutation: entries added afterwards would not be marked.
    const getInvalidatedHooks = fillCacheAndTrackInvalidation(cache);
    const response = await act(() => result.current.hook.mutateAsync(variables));
    expect(response).toMatchObject({ status: 200 });
    expect(sentRequests).toEqual([request]);
    // Compares complete lists, so one invalidation too many fails as well. The expected list is
    // copied because sort changes an array in place and the table's lists can be shared between
    // rows.
    expect(getInvalidatedHooks().sort()).toEqual([...invalidatedHooks].sort());
    expectHandlersToBeCalled(args);
  },
);

const MUTATIONS_WITH_ERROR_HANDLER = MUTATIONS.filter(([, args]) => getHandlers(args).includes(onError));

test.each(MUTATIONS_WITH_ERROR_HANDLER)(
  '%s calls its error handler after a failed request',
  async (...mutation) => {
    const [name, args, variables, request] = mutation;
    // The expected request is text such as "POST path body", so its second word is the path. That
    // is the key under which the adapter finds the error.
    responseBodies = { [request.split(' ')[1] ?? '']: new Error('offline') };
    const { result } = renderHookByName<{ mutateAsync: (variables: unknown) => Promise<unknown> }>(
      name,
      args,
    );
    // The expectation is awaited inside act, so the state updates that follow the failure are
    // applied before the handler is checked.
    await act(() => expect(result.current.hook.mutateAsync(variables)).rejects.toThrow('offline'));
    expect(onError).toHaveBeenCalledTimes(1);
  },
);

// Columns: hook, path to create a record, path of the list, variables for a record with this text.
test.each<[HookName, string, string, (text: string) => object]>([
  [
    'useAddReminderMutation',
    'v2/period/non-oc-reminder/',
    'v2/period/non-oc-reminder/',
    (text) => ({ ...REMINDER, text }),
  ],
  [
    'useCreateAddressMutation',
    'shop/v1/address/create-address/',
    'shop/v1/address/',
    (city) => ({ address: { ...ADDRESS, city } }),
  ],
])(
  '%s creates a record with each call, but the first call after an error updates the record that was created anyway',
  async (name, creationPath, listPath, getVariables) => {
    const { result } = renderHookByName<{ mutateAsync: (variables: object) => Promise<unknown> }>(name);
    const save = (text: string) => result.current.hook.mutateAsync(getVariables(text));
    await act(() => save('a'));
    // Two calls at the same time after a success must both create a record. Neither may take the
    // other's record for its own.
    await act(() => Promise.all([save('b'), save('c')]));
    responseBodies = { [creationPath]: new Error('timeout') };
    // Both calls reject. Promise.all would reject with the first error and end the test, while
    // allSettled waits for both.
    await act(() => Promise.allSettled([save('d'), save('e')]));

    // Builds a record as the list returns it. Address variables are nested under "address" and are
    // unwrapped, while reminder variables are used as they are.
    const createRecord = (id: number, text: string) => {
      const variables: { address?: object } = getVariables(text);
      return { ...(variables.address ?? variables), addedTimes: REMINDER.times, id };
    };
    // Replaces the whole map, which also removes the error, so creating works again. The records
    // for "d" and "e" now exist although both calls failed. For reminders the two paths are equal,
    // so the POST for "g" gets this list as its response too.
    responseBodies = { [listPath]: [createRecord(7, 'd'), createRecord(8, 'e')] };
    // One after the other: "f" has to finish the recovery before "g" starts, since "g" is expected
    // to create a record again.
    for (const text of ['f', 'g']) await act(() => save(text));
    // For example "PUT 7".
    const methodsAndIds = sentRequests.map((request) => request.match(/^\w+|(?<=\/)\d+(?=\/)/g)?.join(' '));
    // The pattern keeps digits that fill a whole path segment, so "v1" or "v2" adds nothing. The
    // rows are "a" to "c", then the failed "d" and "e", then "f" and "g". Saving "f" first loads
    // the list and then updates record 8, which belongs to "e", the last failed call. Saving "g"
    // is a plain POST.
    expect(methodsAndIds).toEqual([
      ...['POST', 'POST', 'POST'],
      ...['POST', 'POST'],
      ...['GET', 'PUT 8', 'POST'],
    ]);
  },
);

/**
 * Builds one tuple type per hook and joins them into a union. A row whose arguments don't fit its
 * own hook is therefore a type error, which a single tuple of unions would let through.
 */
type InvalidationCase = {
  [Name in HookName]: [hook: Name, args: Parameters<Hooks[Name]>, invalidatedHooks: HookName[]];
}[HookName];

/**
 * The last column is the complete list of affected hooks. A hook that targets one record can only
 * hit an entry from QUERIES with the same id, so keep ids such as 7 and "r7" in step with that
 * table.
 */
const INVALIDATIONS: InvalidationCase[] = [
  ['useInvalidateProfile', [], ['useProfileQuery']],
  ['useInvalidatePartner', [], ['usePartner']],
  ['useInvalidatePartnerConnections', [], ['usePartnerConnections']],
  ['useInvalidatePartnerInvitations', [], ['usePartnerInvitations']],
  ['useInvalidatePartnerAppConnections', [], ['usePartnerAppConnections']],
  ['useInvalidatePartnerAppCycleData', [], ['usePartnerAppCycleData']],
  ['useInvalidateHome', [], HOME_HOOKS],
  ['useInvalidateAnalysis', [], ['useAnalysisQuery']],
  ['useInvalidateReminders', [], REMINDER_HOOKS],
  ['useInvalidateAssistFlowSessions', [], ['useAssistFlowSessionsQuery']],
  ['useInvalidateStories', [], ['useStories']],
  ['useUpdateVotePercent', [7], ['useArticleDetails']],
  ['useInvalidateDoctorDetail', [7], DOCTOR_HOOKS],
  ['useInvalidateDoctorList', [], ['useDoctorsList', 'useAllDoctorsServerQuery']],
  ['useInvalidateReservationDetail', ['r7'], ['useReservationDetail', 'useTelehealthReservation']],
  ['useInvalidateTelehealthReservation', ['r7'], ['useReservationDetail', 'useTelehealthReservation']],
  ['useInvalidatePatientReservations', [], ['usePatientReservations']],
  ['useInvalidateReservations', [], VISIT_LIST_HOOKS],
  ['useInvalidateAddressList', [], ['useAddressListQuery']],
  ['useInvalidateAddressDetail', [7], ['useAddressDetailQuery']],
  ['useInvalidateLatestAddress', [], ['useLatestAddressQuery']],
  ['useInvalidateCheckoutShipping', ['c7'], ['useCheckoutShippingQuery']],
  ['useInvalidateLayoutQuery', ['pdp', 'p7'], ['useLayoutQuery', 'useServerLayoutFor']],
  ['useInvalidateLayoutBlockQuery', [{ fetchUrl: 'items/' }], ['useLayoutBlockQuery']],
  ['useInvalidateQuestion', [], ['useQuestionsQuery', 'useDoctorFAQs']],
  ['useInvalidateDoctorProfile', [], ['useDoctorProfile']],
  ['useInvalidateDoctorReservations', [], ['useDoctorReservations']],
  ['useInvalidateSellerOrders', [], ['useSellerOrdersQuery']],
  ['useInvalidateSellerOrderDetail', [7], ['useSellerOrderDetailQuery']],
  ['useInvalidateUser', [7], ['useConsoleUserQuery']],
  ['useInvalidateOrders', [], ['useConsoleOrdersQuery']],
  ['useInvalidateOrder', [7], ['useConsoleOrderQuery']],
  ['useInvalidateDoctors', [], ['useConsoleDoctorsQuery']],
  ['useInvalidateDoctor', [7], ['useConsoleDoctorQuery']],
  ['useInvalidateTransactions', [7], ['useConsoleTransactionsQuery']],
];

test.each(INVALIDATIONS)('%s invalidates the affected queries', async (name, args, invalidatedHooks) => {
  const { result, cache } = renderHookByName<Record<string, () => Promise<void>>>(name, args);
  const getInvalidatedHooks = fillCacheAndTrackInvalidation(cache);
  // Some hooks return their function as "invalidate", others as "callback". If both exist,
  // "callback" is used.
  const { invalidate, callback = invalidate } = result.current.hook;
  await act(async () => callback());
  expect(getInvalidatedHooks().sort()).toEqual([...invalidatedHooks].sort());
});

/**
 * A row without "after" expects that the cache holds no data under the key any more, as for
 * useRemoveQuestion.
 */
type UpdateCase<Hook extends (...args: never[]) => unknown> = [
  args: Parameters<Hook>,
  update: (result: ReturnType<Hook>) => unknown,
  key: QueryKey,
  /** The cached response before and after the update. Lists that load page by page have `pages`. */
  before: object,
  after?: object,
];

/**
 * Puts all results on one page, in the shape of an infinite query whose pages are whole responses.
 */
const createPages = (...results: object[]) => ({ pages: [{ data: { results } }] });
const NEW_COMMENT = { id: 3, questionId: 7 } as CommunityCommentItem;

/**
 * Order matters in the lists: a seen story moves behind the unseen one, and a new comment goes
 * last when sorted by "oldest" but first in a thread.
 */
const UPDATES: { [Name in HookName]?: UpdateCase<Hooks[Name]> } = {
  useSetUnreadNotifications: [
    [],
    ({ setCount }) => setCount(0),
    ['v1/notification/unread_notifications_count/'],
    { data: { unreadNotificationsCount: 3 } },
    { data: { unreadNotificationsCount: 0 } },
  ],
  useCalendarSymptoms: [
    [],
    ({ setSymptoms }) => setSymptoms('20251222', { mood: [1] }),
    ['v2/period/'],
    { data: { homepage: {}, calendar: { yearly: {} } } },
    {
      data: {
        homepage: {},
        calendar: { yearly: { '20251222': { type: 'REGULAR', symptoms: { mood: [1] } } } },
      },
    },
  ],
  useUpdateDeleteReminder: [
    [7],
    ({ callback }) => callback(),
    ['v2/period/non-oc-reminder/'],
    { data: [{ id: 7 }, { id: 8 }] },
    { data: [{ id: 8 }] },
  ],
  useSetAssistFlowSessionQuery: [
    [],
    ({ addNode, setNewMessage, updateNode, removeNode, updateSession }) => {
      // The five calls run without a render in between, so each has to build on the cache as the
      // call before left it. Nodes 2 and 3 join node 1, node 3 gets its title, and node 1 is
      // removed, which leaves 2 and 3.
      addNode({ id: 2 } as AssistNode);
      setNewMessage({ id: 3 } as AssistNode);
      updateNode(3, { title: 'a' });
      removeNode(1);
      updateSession({ chatRemaining: 5 });
    },
    ['wellbeing/v1/assistant/flows/sessions/'],
    { data: { nodes: [{ id: 1 }] } },
    { data: { nodes: [{ id: 2 }, { id: 3, title: 'a' }], chatRemaining: 5 } },
  ],
  useUpdateBookmarkArticle: [
    [7],
    ({ callback }) => callback(),
    ['v2/insights/', '7'],
    { data: { saved: false } },
    { data: { saved: true } },
  ],
  useUpdateVote: [
    [7],
    ({ callback }) => callback(true),
    ['v2/insights/', '7'],
    { data: {} },
    { data: { liked: true } },
  ],
  useArticleCommentsReportUpdate: [
    [3, 7],
    ({ callback }) => callback(),
    ['v2/comments/', '7'],
    createPages({ id: 3, reported: false }),
    createPages({ id: 3, reported: true }),
  ],
  useSeenStory: [
    [],
    ({ callback }) => callback(7),
    ['v2/media/story/'],
    createPages({ id: 7 }, { id: 8 }),
    createPages({ id: 8 }, { id: 7, seen: true }),
  ],
  useUpdateQuestionComments: [
    [7],
    ({ callback }) => callback(NEW_COMMENT, 'oldest', COMMENT_FILTERS),
    ['community-comment', COMMENTS_PATH, '7', 'oldest', ['doctor_comments', 'my_comment']],
    createPages({ id: 1 }),
    createPages({ id: 1 }, NEW_COMMENT),
  ],
  useUpdateThreadComments: [
    [7],
    ({ callback }) => callback(NEW_COMMENT),
    ['community-comment', 'v2/community-v2/comment', '7', 'thread-list'],
    createPages({ id: 1 }),
    createPages(NEW_COMMENT, { id: 1 }),
  ],
  useUpdateCheckoutShipping: [
    ['c7'],
    ({ callback }) => callback({ selectedStartTime: 'a' }),
    ['shop/v4/address/checkout-address/c7/'],
    { data: { shippingMethods: [] } },
    { data: { shippingMethods: [], selectedStartTime: 'a' } },
  ],
  useUpdateAnswerCount: [
    [],
    ({ callback }) => callback(),
    ['v2/community-v2/doctor/today_answer_count/'],
    { data: { count: 3 } },
    { data: { count: 4 } },
  ],
  useUpdateDoctorIban: [
    [],
    ({ callback }) => callback('IR1'),
    ['telehealth/v2/doctors/me/'],
    { data: { accountId: 7 } },
    { data: { accountId: 7, iban: 'IR1' } },
  ],
  useRemoveQuestion: [[], ({ callback }) => callback(), ['v2/community-v2/doctor/question/'], { data: {} }],
};

// Object.entries loses the link between a name and the types of its row, so the cast falls back to
// a general hook type. The rows were already checked in UPDATES.
test.each(Object.entries(UPDATES) as [HookName, UpdateCase<(...args: never[]) => unknown>][])(
  '%s updates the cache without a request',
  async (name, [args, update, key, before, after]) => {
    const { result, cache } = renderHookByName(name, args);
    cache.setQueryData(key, before);
    await act(async () => update(result.current.hook));
    expect(cache.getQueryData(key)).toEqual(after);
    // Also rules out a refetch that would hide a wrong update behind fresh data.
    expect(sentRequests).toEqual([]);
  },
);

test('useExperiment returns an experiment that is already cached', async () => {
  const { result, cache } = renderHookByName<ActiveExperiment>('useExperiment', ['assistScreen']);
  const experiment = { type: 'a' };
  // The response is cached after the first render, so the hook has to notice the change and pick
  // the component named in its argument.
  await act(async () =>
    cache.setQueryData(['v1/experiments/user-experiment/'], {
      data: { components: { assistScreen: experiment } },
    }),
  );
  expect(result.current.hook.data).toEqual(experiment);
  expect(sentRequests).toEqual([]);
});

// Other programs don't need these hooks.
const HOOKS_WITHOUT_CASE: HookName[] = [
  // They only read or change what the app has cached.
  'useAccount',
  'usePendingReminders',
  'useIncrementCommentCount',
  'useRefetchDoctor',
  'useResetInvoices',
  'useUpdateCachedShipping',
  // They send the same requests as hooks above, but do more for the app's screens. They have tests of their own.
  'useCreateReservationOnMount',
  'useEditLatestAddressMutation',
  'useEditLatestReminderMutation',
  'useEditLatestSymptomSettingMutation',
  'useEditLatestSymptomsMutation',
  'usePaymentMethodsForInvoice',
  'useToggleReaction',
];

test('every hook has a case', () => {
  // Guards the tables: a new export of the hooks module fails here until it appears in a table or
  // in HOOKS_WITHOUT_CASE.
  const testedHooks = [QUERIES, MUTATIONS, INVALIDATIONS].flat().map(([name]) => name);
  const hookNames: string[] = [
    ...testedHooks,
    ...Object.keys(UPDATES),
    'useExperiment',
    ...HOOKS_WITHOUT_CASE,
  ];
  const missingNames = Object.keys(hooks).filter((name) => !hookNames.includes(name));
  // The one export that is not a hook, so it is expected to be left over.
  expect(missingNames).toEqual(['buildLayoutUrl']);
});

test.each<[HookName, HookName, unknown[], boolean]>([
  ['useSellerOrdersQuery', 'useInvalidateSellerOrders', [true, false, {}, 20], true],
  ['useConsoleOrdersQuery', 'useInvalidateOrders', [true, false, {}, 'payment_success_date'], false],
  ['useConsoleOrdersQuery', 'useInvalidateOrders', [true, false, {}, '-payment_success_date', 20], false],
  ['useConsoleDoctorsQuery', 'useInvalidateDoctors', [true, false, {}, 20], false],
  ['useConsoleTransactionsQuery', 'useInvalidateTransactions', [true, false, 7, {}, 20], false],
])(
  '%s with another page size or sort order is only invalidated by %s if its key matches',
  async (list, invalidation, args, isInvalidated) => {
    // This render just provides the key that the list hook builds from its arguments. The entry
    // itself is added to the cache of the invalidating hook below.
    const { cache: listCache } = renderHookByName(list, args);
    // The id 7 matters to useInvalidateTransactions and equals the one in its list arguments. The
    // other hooks take no argument and ignore it.
    const { result, cache } = renderHookByName<{ invalidate: () => Promise<void> }>(invalidation, [7]);
    const queryKey = listCache.getQueryCache().getAll()[0]?.queryKey ?? [];
    cache.setQueryData(queryKey, { data: {} });
    await act(() => result.current.hook.invalidate());
    // An entry that doesn't exist gives undefined, so toBe(false) also proves that the entry was
    // there and was left alone.
    expect(cache.getQueryState(queryKey)?.isInvalidated).toBe(isInvalidated);
  },
);

test.each<[HookName, unknown[]]>([
  ['useSellerOrderDetailQuery', []],
  ['useServerLayoutFor', ['pdp', '']],
  ['useServerLayoutFor', ['basket', 'c7']],
])('%s sends no request without a path', async (name, args) => {
  renderHookByName(name, args);
  // Gives effects and pending promises time to run. waitFor would be no use here, because an empty
  // list passes at its first check.
  await act(async () => {});
  expect(sentRequests).toEqual([]);
});

test.each<[HookName, string, object, object]>([
  ['useDoctorProfile', 'telehealth/v2/doctors/me/', { account_id: 7, iban: 'IR1' }, { username: 7 }],
  ['useConsoleProfileQuery', 'console/users/me/', { username: 'sara', phone: '0912' }, { username: 'sara' }],
])('%s sets the user of crash reports', async (name, path, profile, user) => {
  // The body has the server's snake case names. For a doctor, account_id 7 becomes the username,
  // and for a console user the phone number is not passed on.
  responseBodies = { [path]: profile };
  renderHookByName(name);
  await waitFor(() => expect(setCrashlyticsUser).toHaveBeenLastCalledWith(user));
});

test("useConsoleDoctorBulkWithdrawMutation returns the unchanged file or the server's error message", async () => {
  // Copying into a new Uint8Array gives a buffer with exactly these bytes. A small Node Buffer can
  // sit in a larger shared pool, and its own "buffer" would expose that whole pool.
  const toBytes = (text: string) => new Uint8Array(Buffer.from(text)).buffer;
  const file = toBytes('{"doctor_id":7}');
  // Kept so that it can be put back at the end, because beforeEach doesn't reset the adapter and
  // later tests need the recording one.
  const adapter = FetchApi.instance.defaults.adapter;
  const mockResponse = (status: number, data: ArrayBuffer) => {
    FetchApi.instance.defaults.adapter = async (config) => {
      const response = { data, status, statusText: '', headers: {}, config } as AxiosResponse;
      if (status < 400) return response;
      // Axios checks the status inside its own adapters, so a replacement has to throw the error
      // for a 400 itself.
      throw new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, response);
    };
  };
  const { result } = renderHookByName<{
    mutateAsync: (withdrawal: object) => Promise<{ data: unknown }>;
    error: { message: string };
  }>('useConsoleDoctorBulkWithdrawMutation');
  mockResponse(200, file);
  // Compares by identity. The file contains JSON with a snake case key on purpose: parsing it or
  // renaming its keys would produce another object.
  await act(async () => expect((await result.current.hook.mutateAsync({})).data).toBe(file));
  mockResponse(400, toBytes('{"errors":{"fa":"موجودی کافی نیست."}}'));
  await act(() => expect(result.current.hook.mutateAsync({})).rejects.toThrow());
  // The error body arrives as bytes too, so the message must be decoded from them. It reaches the
  // hook's result with a later render, hence the wait.
  await waitFor(() => expect(result.current.hook.error.message).toBe('موجودی کافی نیست.'));
  FetchApi.instance.defaults.adapter = adapter;
});

test.each<[HookName, unknown[], string]>([
  ['useDoctorFAQs', [7], 'v2/community-v2/doctor/question/7/faq'],
  ['useSkipQuestionReasons', [], 'v2/community/doctor/question_skip_reasons/'],
])('%s loads the next page from the link in the response', async (name, args, path) => {
  responseBodies = { [path]: { next: `https://a/${path}?limit=20&offset=20`, results: [1] } };
  const { result } = renderHookByName<{ hasNextPage: boolean; fetchNextPage: () => Promise<unknown> }>(
    name,
    args,
  );
  // The flag becomes true once the first response with its link has arrived. The next page can't
  // be derived before that.
  await waitFor(() => expect(result.current.hook.hasNextPage).toBe(true));
  await act(() => result.current.hook.fetchNextPage());
  // Only the path and query of the link are used. Its host would otherwise show up in the recorded
  // text.
  expect(sentRequests).toEqual([`GET ${path}`, `GET ${path}?limit=20&offset=20`]);
});

/** Renders a query hook and returns its data when it has loaded, or "failed" after an error. */
async function loadData(name: HookName, args: unknown[]) {
  const { result } = renderHookByName<{ data: unknown; isLoading: boolean; isError: boolean }>(name, args);
  // Loading ends after a success and after an error alike, so the result is read afterwards and
  // isError tells the two apart.
  await waitFor(() => expect(result.current.hook.isLoading).toBe(false));
  const { data, isError } = result.current.hook;
  return isError ? 'failed' : data;
}

test('useServerLayout loads the items of all sections and leaves out sections that fail', async () => {
  // Keeps the expected error out of the test output and records it for the check below.
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  const requestError = new Error('not found');
  responseBodies = {
    'page/': [
      { id: 1, fetch_url: 'items/' },
      { id: 2, fetch_url: 'broken/' },
      { id: 3, fetch_url: 'picture.png', section_type: 'largeImage' },
      { id: 4, fetch_url: 'results/' },
      { id: 5, fetch_url: 'list/' },
    ],
    'items/': { items: [1], results: [2], slug: 'new' },
    'broken/': requestError,
    'results/': { results: [2] },
    'list/': [3],
  };
  // Section 1 has both lists, and "items" wins over "results". Section 2 is dropped because its
  // request fails. Section 3 is an image and gets no items. Section 4 falls back to "results".
  // Section 5 answers with a bare array, which gives an empty list.
  expect(await loadData('useServerLayout', ['page/'])).toEqual([
    { id: 1, fetchUrl: 'items/', items: [1], slug: 'new' },
    { id: 3, fetchUrl: 'picture.png', sectionType: 'largeImage', items: [] },
    { id: 4, fetchUrl: 'results/', items: [2] },
    { id: 5, fetchUrl: 'list/', items: [] },
  ]);
  expect(sentRequests).not.toContain('GET picture.png cached for 86400');
  expect(consoleError).toHaveBeenCalledWith('Error loading block 2:', 'Error');
  // clearAllMocks would keep console.error silent for the tests that follow.
  consoleError.mockRestore();
});

test('useServerCommunityHome loads the content of all sections and fails if one of them fails', async () => {
  const types = ['rich_text', 'question_list', 'category', 'banner'];
  // The urls start with "/api", which is absent from the paths that are requested.
  const sections = types.map((type) => ({ section: { type, url: `/api/v2/${type}/` } }));
  const layout = { title: 'a', sections };
  responseBodies = {
    'v2/community/layout/home_page_v2': layout,
    '/v2/rich_text/': { text: 'b' },
    '/v2/question_list/': { results: [] },
    'v2/community/category/': [1],
  };
  // In the order of the types above. A banner has no content to load, so its data is null.
  const data = [{ text: 'b' }, { results: [] }, [1], null];
  expect(await loadData('useServerCommunityHome', [])).toEqual({
    layoutData: layout,
    sectionsData: sections.map((entry, index) => ({ ...entry, data: data[index] })),
  });
  expect(sentRequests).toContain('GET v2/question_list/?offset=0&limit=60');
  // The layout and three sections. This is checked before the second load, whose requests are
  // added to the same list.
  expect(sentRequests).toHaveLength(4);

  responseBodies['/v2/rich_text/'] = new Error('not found');
  expect(await loadData('useServerCommunityHome', [])).toBe('failed');
});

test.each([
  [{ results: [7] }, [7]],
  [{}, []],
  [new Error('not found'), []],
])(
  'useRecommendedDoctorsLayoutServerQuery returns the section, without doctors if their request fails',
  async (doctors, items) => {
    // The ids 3 and 7 from the arguments end up in the first path. The doctors come from a second
    // request, to the path in fetch_url.
    responseBodies = {
      '/telehealth/v3/categories/3/doctors/7/recommendation/layout/': { title: 'a', fetch_url: 'similar/' },
      'similar/': doctors,
    };
    // The mocked section lacks these fields, so the hook has to fill them with these defaults.
    const sectionFields = { id: 0, createdAt: '', isActive: false, rank: 0, layout: 0 };
    expect(await loadData('useRecommendedDoctorsLayoutServerQuery', [3, 7])).toEqual({
      title: 'a',
      fetchUrl: 'similar/',
      ...sectionFields,
      items,
    });
  },
);

test('useServerPrefetchQuery fetches the path in its key and tells the web server to cache the response', async () => {
  renderHook(() => useServerPrefetchQuery({ queryKey: ['shop/v1/x/', '1'], serverCacheTtl: 60 }), {
    wrapper: QueryClientProvider,
  });
  // Only the first part of the key is the path. The "1" separates cache entries and is not sent.
  await waitFor(() => expect(sentRequests).toEqual(['GET shop/v1/x/ cached for 60']));
});

test('useServerPrefetchInfiniteQuery returns the response bodies of all loaded pages', async () => {
  // Doesn't use FetchApi, so no request is recorded. The first page has no pageParam and falls
  // back to 1.
  const fetchPage = async ({ pageParam = 1 }: { pageParam?: number }) =>
    ({ data: { page: pageParam } }) as AxiosResponse;
  const { result } = renderHook(
    () =>
      useServerPrefetchInfiniteQuery({
        queryKey: ['a'],
        queryFn: fetchPage,
        // Page 1 leads to page 2. After page 2 the undefined result marks the end, so hasNextPage
        // becomes false.
        getNextPageParam: ({ data }) => (data.page < 2 ? data.page + 1 : undefined),
      }),
    { wrapper: QueryClientProvider },
  );
  await waitFor(() => expect(result.current.hasNextPage).toBe(true));
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.data).toEqual([{ page: 1 }, { page: 2 }]));
  expect(result.current.hasNextPage).toBe(false);
});
