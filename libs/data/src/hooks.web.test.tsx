import { Date } from '@mirvela/date';
import { act, renderHook, waitFor } from '@testing-library/react';
import axios, { AxiosError, type AxiosResponse, type InternalAxiosRequestConfig } from 'axios';
import { useJoinAnswerOnboardingQuestions } from './account/onboarding';
import { useArticleDetails } from './articles/articles';
import { useUpdateVotePercent } from './articles/bookmarksAndVotes';
import { FetchApi } from './client/FetchApi';
import * as communityDoctorHooks from './community/doctorSide';
import * as communityServerHooks from './community/server';
import * as consoleAccountHooks from './console/account';
import * as consoleDoctorHooks from './console/doctors';
import * as consoleOrderHooks from './console/orders';
import * as consoleUserHooks from './console/users';
import * as consoleWalletHooks from './console/wallets';
import { useSaveSymptomSettingMutation, useUpdateSymptoms } from './cycle/home';
import * as layoutServerHooks from './layouts/server';
import { QueryClientProvider } from './query/QueryClientProvider';
import { useServerPrefetchInfiniteQuery, useServerPrefetchQuery } from './query/serverPrefetch';
import type { QueryKey } from './query/types';
import { useQueryClient } from './query/useQueryClient';
import { useEditReminderMutation, useInvalidateReminders, useReminder } from './reminders/reminders';
import * as sellerOrderHooks from './shop/sellerOrders';
import * as shopServerHooks from './shop/server';
import { useInvalidateDoctorDetail } from './telehealth/doctor';
import * as telehealthDoctorHooks from './telehealth/doctorSide';
import { useInvalidateReservationDetail } from './telehealth/reservation';
import * as telehealthServerHooks from './telehealth/server';
import { setCrashlyticsUser } from './telemetry';

jest.mock('./telemetry', () => ({ ...jest.requireActual('./telemetry'), setCrashlyticsUser: jest.fn() }));

// The app itself uses none of these hooks. They exist for the other programs that share this library.
const hooksByName: Record<string, unknown> = {
  useServerPrefetchQuery,
  ...communityDoctorHooks,
  ...communityServerHooks,
  ...telehealthDoctorHooks,
  ...telehealthServerHooks,
  ...shopServerHooks,
  ...sellerOrderHooks,
  ...layoutServerHooks,
  ...consoleAccountHooks,
  ...consoleUserHooks,
  ...consoleOrderHooks,
  ...consoleDoctorHooks,
  ...consoleWalletHooks,
  useUpdateSymptoms,
  useSaveSymptomSettingMutation,
  useEditReminderMutation,
  useInvalidateReminders,
  useInvalidateDoctorDetail,
  useInvalidateReservationDetail,
  useUpdateVotePercent: useUpdateVotePercent,
  // The app itself uses the next hook, but with the key `modelKey`.
  useJoinAnswerOnboardingQuestions,
  // The app itself uses these two hooks. They are tested here because the hooks above refetch their data.
  useReminder,
  useArticleDetails,
};

/** Mocked response bodies. Keys are paths without their query. */
let responseBodies: Record<string, unknown> = {};
let sentRequests: string[] = [];

/** Describes a request as text: method, URL and body, and for how many seconds a web server may cache the response. */
function describeRequest(request: InternalAxiosRequestConfig) {
  const url = axios.getUri(request).replace(FetchApi.baseURL, '');
  const cacheTime = request.serverCacheTtl && `cached for ${request.serverCacheTtl}`;
  return [request.method?.toUpperCase(), url, request.data, cacheTime].filter(Boolean).join(' ');
}

beforeAll(async () => {
  await FetchApi.initialize({ env: 'production' });
  FetchApi.instance.defaults.adapter = async (config) => {
    sentRequests.push(describeRequest(config));
    const body = responseBodies[config.url ?? ''] ?? {};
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
});

/** Renders a hook by its name. Also returns the query cache that it uses. */
function renderHookByName<Result>(name: string, args: unknown[] = []) {
  const hook = hooksByName[name] as (...args: unknown[]) => Result;
  const { result } = renderHook(() => ({ hook: hook(...args), cache: useQueryClient().queryClient }), {
    wrapper: QueryClientProvider,
  });
  return { result, cache: result.current.cache };
}

/** Expected request of a query hook. `key` is the query key. By default, it is the request's path. */
type QueryCase = [hook: string, args: unknown[], request: string, key?: QueryKey];

const getQueryKey = ([, , request, key]: QueryCase): QueryKey => key ?? [request.split(/[ ?]/)[1]];

const QUERIES: QueryCase[] = [
  [
    'useServerPrefetchQuery',
    [{ queryKey: ['shop/v1/x/', '1'], serverCacheTtl: 60 }],
    'GET shop/v1/x/ cached for 60',
    ['shop/v1/x/', '1'],
  ],
  ['useReminder', [], 'GET v2/period/non-oc-reminder/'],
  ['useArticleDetails', [true, 7], 'GET v2/insights/7/details/', ['v2/insights/', '7']],
  ['useQuestionsQuery', [], 'GET v2/community-v2/doctor/question/'],
  ['useSkipQuestionReasons', [], 'GET v2/community/doctor/question_skip_reasons/'],
  ['useAnswerCountQuery', [], 'GET v2/community-v2/doctor/today_answer_count/'],
  ['useTopicsQuery', [], 'GET v2/community-v2/doctor/question/topics/'],
  [
    'useDoctorFAQs',
    [7],
    'GET v2/community-v2/doctor/question/7/faq',
    ['v2/community-v2/doctor/question/', '7'],
  ],
  [
    'useDoctorPerformanceReport',
    [Date('2025-12-01T00:10'), Date('2025-12-22T23:50')],
    'GET v2/community-v2/doctor/daily_report/?limit=40&offset=0&start=2025-12-01&end=2025-12-22',
    ['v2/community-v2/doctor/daily_report/', '2025-12-01', '2025-12-22'],
  ],
  [
    'useServerCommunityHome',
    [],
    'GET v2/community/layout/home_page_v2',
    ['v2/community/layout/', false, 'home_page_v2'],
  ],
  [
    'useServerCommunityHome',
    [true, 'skin'],
    'GET v2/community/layout/skin?community_on_web=true',
    ['v2/community/layout/', true, 'skin'],
  ],
  [
    'useServerCommunityQuestionDetail',
    [7],
    'GET v2/community/questions/7/',
    ['v2/community/questions/', '7'],
  ],
  [
    'useServerCommunityQuestionComment',
    [7, 'best'],
    'GET v2/community-v2/comment/question/7/?offset=0&limit=20&sort=best',
    ['community-comment', 'v2/community-v2/comment/question/', '7', 'best'],
  ],
  ['useServerCommunityEmojis', [], 'GET v2/community-v2/emojis/'],
  ['useDoctorProfile', [], 'GET telehealth/v2/doctors/me/'],
  [
    'useDoctorReservations',
    ['active', 'newest', 'chat'],
    'GET telehealth/v2/doctors/me/reservations/?status=active&sort=newest&type=chat&limit=50&offset=0',
    ['telehealth/v2/doctors/me/reservations/', 'active', 'newest', 'chat'],
  ],
  [
    'useTelehealthReservation',
    ['r7'],
    'GET telehealth/v3/reservations/r7/',
    ['telehealth/v3/reservations/', 'r7'],
  ],
  [
    'useDoctorCategoriesServerQuery',
    ['skin'],
    'GET telehealth/v3/skin/categories',
    ['telehealth/v3/skin/categories', 'skin'],
  ],
  ['useDoctorsServerQuery', ['skin'], 'GET telehealth/v3/skin/doctors/?limit=100'],
  ['useServerCollectionDoctorsList', ['best'], 'GET telehealth/v3/doctors/collection/best/'],
  ['useAllDoctorsServerQuery', [], 'GET telehealth/v3/doctors/?limit=100'],
  ['useDoctorDetailServerQuery', [7], 'GET telehealth/v3/doctors/7/'],
  [
    'useDoctorReviewsServerQuery',
    [7, 'newest'],
    'GET telehealth/v2/doctors/7/reviews/?order=newest&limit=100',
    ['telehealth/v2/doctors/7/reviews/', 'newest', 'one-page'],
  ],
  [
    'useRecommendedDoctorsLayoutServerQuery',
    [3, 7],
    'GET telehealth/v3/categories/3/doctors/7/recommendation/layout/',
    ['/telehealth/v3/categories/3/doctors/7/recommendation/layout/', '3', '7'],
  ],
  [
    'useServerShippingMethodMetadataQuery',
    [],
    'GET shop/v2/shipment/shipping_method_metadata/ cached for 1800',
  ],
  [
    'useServerProductSearchQuery',
    ['pad', 'brand:a'],
    'GET shop/v1/search/products/?limit=40&offset=0&q=pad&facet_filter=brand:a',
    ['shop/v1/search/products/', 'pad', 'brand:a'],
  ],
  ['useServerPopularSearches', [], 'GET shop/v1/search/popular-searches/'],
  [
    'useServerSearchFacets',
    ['pad'],
    'GET shop/v1/search/products/facets/?q=pad',
    ['shop/v1/search/products/facets/', 'pad'],
  ],
  ['useServerActiveSearchBanners', [], 'GET shop/v1/search/banner/'],
  [
    'useServerProductReviewsQuery',
    ['p7', 'newest'],
    'GET shop/v1/review/products/p7/reviews/?sort=newest&limit=40&offset=0 cached for 86400',
    ['shop/v1/review/products/p7/reviews/', 'p7', 'newest'],
  ],
  ['useServerLayout', ['shop/v1/x/'], 'GET shop/v1/x/ cached for 86400'],
  ['useServerLayoutFor', ['telehealth', 'home'], 'GET telehealth/v1/homepage/layout/home/ cached for 86400'],
  ['useServerLayoutFor', ['e-commerce', 'home'], 'GET shop/v1/dynamic-page/layout/home/ cached for 86400'],
  ['useServerLayoutFor', ['pdp', 'p7'], 'GET shop/v1/recommendations/pdp/p7/layout/ cached for 86400'],
  [
    'useSellerOrdersQuery',
    [],
    'GET console/proxy/shop/api/v1/seller/orders/list/?limit=10',
    ['seller-orders', 'console/proxy/shop/api/v1/seller/orders/list/', {}, 10],
  ],
  [
    'useSellerOrdersQuery',
    [true, false, { orderState: ['assigned', 'picked_up'] }, 20],
    'GET console/proxy/shop/api/v1/seller/orders/list/?order_state=assigned,picked_up&limit=20',
    [
      'seller-orders',
      'console/proxy/shop/api/v1/seller/orders/list/',
      { orderState: 'assigned,picked_up' },
      20,
    ],
  ],
  ['useSellerOrderDetailQuery', [7], 'GET console/proxy/shop/api/v1/seller/orders/7/detail/'],
  ['useConsoleProfileQuery', [], 'GET console/users/me/'],
  [
    'useConsoleUsersQuery',
    [true, false, { phone: '0912' }],
    'GET console/proxy/sso/api/v1/crm/user-search/?phone=0912&limit=10',
    ['console/proxy/sso/api/v1/crm/user-search/', { phone: '0912' }, 10],
  ],
  [
    'useConsoleUserQuery',
    [true, false, 7],
    'GET console/proxy/sso/api/v1/crm/users/7/',
    ['console/proxy/sso/api/v1/crm/users/', '7'],
  ],
  ['useConsoleSmsTemplatesQuery', [], 'GET console/sms-dispatcher/templates/'],
  [
    'useConsoleOrdersQuery',
    [true, false, { visitType: 3 }],
    'GET console/proxy/telehealth/api/v1/crm/reservation/?visit_type=3&limit=10&ordering=-payment_success_date',
    [
      'console-orders',
      'console/proxy/telehealth/api/v1/crm/reservation/',
      { visitType: '3' },
      10,
      '-payment_success_date',
    ],
  ],
  [
    'useConsoleOrderQuery',
    [true, false, 7],
    'GET console/proxy/telehealth/api/v1/crm/reservation/7/',
    ['console/proxy/telehealth/api/v1/crm/reservation/', '7'],
  ],
  ['useConsoleVisitTypesQuery', [], 'GET console/proxy/telehealth/api/v1/crm/visit-types/'],
  ['useConsoleDepartmentQuery', [], 'GET console/proxy/telehealth/api/v1/crm/department-list/'],
  ['useConsoleActionQuery', [], 'PATCH console/proxy/telehealth/api/v1/crm/reservation-action/'],
  [
    'useConsoleDoctorsQuery',
    [true, false, { isOnline: true }],
    'GET console/proxy/telehealth/api/v1/crm/doctor-list/?is_online=true&limit=10',
    ['console-doctors', 'console/proxy/telehealth/api/v1/crm/doctor-list/', { isOnline: 'true' }, 10],
  ],
  [
    'useConsoleDoctorQuery',
    [true, false, 7],
    'GET console/proxy/telehealth/api/v1/crm/doctor-details/7/',
    ['console/proxy/telehealth/api/v1/crm/doctor-details/', '7'],
  ],
  [
    'useConsoleTransactionsQuery',
    [true, false, 7, { type: 'send' }],
    'GET console/proxy/payment/api/v1/crm/wallet/7/transactions/?type=send&limit=10',
    ['console-transactions', 'console/proxy/payment/api/v1/crm/wallet/', '7', { type: 'send' }, 10],
  ],
];

test.each(QUERIES)('%s sends its request and caches the response under its key', async (...query) => {
  const [name, args, request] = query;
  const { cache } = renderHookByName(name, args);
  await waitFor(() => expect(sentRequests).toEqual([request]));
  const entries = cache.getQueryCache().getAll();
  expect(entries.map(({ queryKey }) => queryKey)).toEqual([getQueryKey(query)]);
});

/**
 * Fills the cache with an entry for each query above. Returns a function that lists the hooks whose entries were
 * invalidated.
 */
function fillCacheAndTrackInvalidation(cache: ReturnType<typeof renderHookByName>['cache']) {
  for (const query of QUERIES) cache.setQueryData(getQueryKey(query), { data: {} });
  return () => {
    const invalidated = QUERIES.filter((query) => cache.getQueryState(getQueryKey(query))?.isInvalidated);
    return [...new Set(invalidated.map(([name]) => name))];
  };
}

type MutationCase = [
  hook: string,
  args: unknown[],
  variables: unknown,
  request: string,
  invalidatedHooks?: string[],
];

const VISIT_HOOKS = ['useDoctorReservations', 'useTelehealthReservation', 'useAllDoctorsServerQuery'];
const CRM = 'console/proxy/telehealth/api/v1/crm';

const MUTATIONS: MutationCase[] = [
  [
    'useUpdateSymptoms',
    [],
    { '2025-12-22': { sleepCondition: [2] } },
    'POST v2/period/symptom/ {"2025-12-22":{"sleep_condition":[2]}}',
  ],
  [
    'useSaveSymptomSettingMutation',
    [],
    { inactive_symptoms: [2] },
    'POST v2/period/symptom/settings/ {"inactive_symptoms":[2]}',
  ],
  [
    'useJoinAnswerOnboardingQuestions',
    [jest.fn()],
    [{ model_key: 'onboard_birthdate', answer: 1375 }],
    'POST v2/health/question/answer/ [{"model_key":"onboard_birthdate","answer":1375}]',
  ],
  [
    'useEditReminderMutation',
    [],
    { id: 7, item: { pillName: 'a' } },
    'PUT v2/period/non-oc-reminder/7/ {"pill_name":"a"}',
    ['useReminder'],
  ],
  [
    'useAddAnswerMutation',
    [],
    { questionId: 7 },
    'POST v2/community-v2/doctor/answer/ {"question_id":7}',
    ['useQuestionsQuery', 'useAnswerCountQuery', 'useDoctorFAQs'],
  ],
  [
    'useSkipQuestion',
    [],
    { questionId: 7 },
    'POST v2/community-v2/doctor/skip/ {"question_id":7}',
    ['useQuestionsQuery', 'useDoctorFAQs'],
  ],
  [
    'useDoctorIbanMutation',
    [],
    'IR1',
    'PUT telehealth/v1/doctor/update-iban/ {"iban":"IR1"}',
    ['useDoctorProfile'],
  ],
  [
    'useDoctorIsOnlineMutation',
    [],
    { id: 7, isOnline: true },
    'PATCH telehealth/v2/doctors/me/visit-types/7/ {"is_online":true}',
    ['useDoctorProfile'],
  ],
  ['useEndChatMutation', [], 'r7', 'POST telehealth/v1/doctor/reservation/r7/end_chat/', VISIT_HOOKS],
  [
    'useCancelChatMutation',
    [],
    { code: 'r7', reason: 'late' },
    'POST telehealth/v1/doctor/reservation/r7/cancel_chat/ {"cancellation_reason":"late"}',
    VISIT_HOOKS,
  ],
  ['useInitiateCallMutation', [], 'r7', 'POST telehealth/v1/call/initiate/ {"reservation_code":"r7"}'],
  [
    'useSellerOrderUpdateMutation',
    [7],
    { packageSize: 'small' },
    'PUT console/proxy/shop/api/v1/seller/orders/7/detail/ {"package_size":"small"}',
    ['useSellerOrdersQuery', 'useSellerOrderDetailQuery'],
  ],
  [
    'useSellerOrderPickedUpActionMutation',
    [],
    { orderIds: [7] },
    'POST console/proxy/shop/api/v1/seller/orders/picked_up/ {"order_ids":[7]}',
    ['useSellerOrdersQuery'],
  ],
  [
    'useConsoleAuthenticateMutation',
    [jest.fn()],
    { userName: 'a' },
    'POST console/auth/login/ {"user_name":"a"}',
  ],
  [
    'useConsoleSendSmsMutation',
    [],
    { templateId: 7 },
    'POST console/sms-dispatcher/send_sms/ {"template_id":7}',
  ],
  [
    'useConsoleOrderActionMutation',
    [],
    { reservationId: 7 },
    `PATCH ${CRM}/reservation-action/ {"reservation_id":7}`,
    ['useConsoleOrdersQuery', 'useConsoleOrderQuery'],
  ],
  [
    'useConsoleOnlineDoctorMutation',
    [],
    { doctorId: 7 },
    `POST ${CRM}/doctor-online/ {"doctor_id":7}`,
    ['useConsoleDoctorsQuery', 'useConsoleDoctorQuery'],
  ],
  [
    'useConsoleOfflineDoctorMutation',
    [],
    { doctorId: 7 },
    `POST ${CRM}/doctor-offline/ {"doctor_id":7}`,
    ['useConsoleDoctorsQuery', 'useConsoleDoctorQuery'],
  ],
  [
    'useConsoleDoctorBulkWithdrawMutation',
    [],
    { doctorIds: [7] },
    `POST ${CRM}/doctor-withdraw-bulk/ {"doctor_ids":[7]}`,
    ['useConsoleTransactionsQuery'],
  ],
  [
    'useConsoleWithdrawMutation',
    [],
    { accountId: 7, amount: 5, description: 'a', crmDescription: 'b' },
    'POST console/proxy/payment/api/v1/crm/wallet/7/withdraw/ {"amount":5,"description":"a","crm_description":"b"}',
    ['useConsoleTransactionsQuery'],
  ],
];

test.each(MUTATIONS)(
  '%s sends its request and invalidates the affected queries',
  async (name, args, variables, request, invalidatedHooks = []) => {
    const { result, cache } = renderHookByName<{ mutateAsync: (variables: unknown) => Promise<unknown> }>(
      name,
      args,
    );
    const getInvalidatedHooks = fillCacheAndTrackInvalidation(cache);
    await act(() => result.current.hook.mutateAsync(variables));
    expect(sentRequests).toEqual([request]);
    expect(getInvalidatedHooks().sort()).toEqual([...invalidatedHooks].sort());
  },
);

type InvalidationCase = [hook: string, args: unknown[], invalidatedHooks: string[]];

const INVALIDATIONS: InvalidationCase[] = [
  ['useInvalidateReminders', [], ['useReminder']],
  ['useUpdateVotePercent', [7], ['useArticleDetails']],
  ['useInvalidateDoctorDetail', [7], ['useDoctorDetailServerQuery']],
  ['useInvalidateReservationDetail', ['r7'], ['useTelehealthReservation']],
  ['useInvalidateQuestion', [], ['useQuestionsQuery', 'useDoctorFAQs']],
  ['useInvalidateDoctorProfile', [], ['useDoctorProfile']],
  ['useInvalidateDoctorReservations', [], ['useDoctorReservations']],
  ['useInvalidateTelehealthReservation', ['r7'], ['useTelehealthReservation']],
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
  const { invalidate, callback = invalidate } = result.current.hook;
  await act(() => callback());
  expect(getInvalidatedHooks()).toEqual(invalidatedHooks);
});

type UpdateCase = [hook: string, argument: unknown, key: QueryKey, before: object, after?: object];

const UPDATES: UpdateCase[] = [
  [
    'useUpdateAnswerCount',
    undefined,
    ['v2/community-v2/doctor/today_answer_count/'],
    { count: 3 },
    { count: 4 },
  ],
  [
    'useUpdateDoctorIban',
    'IR1',
    ['telehealth/v2/doctors/me/'],
    { accountId: 7 },
    { accountId: 7, iban: 'IR1' },
  ],
  ['useRemoveQuestion', undefined, ['v2/community-v2/doctor/question/'], {}, undefined],
];

test.each(UPDATES)('%s updates the cache without a request', (name, argument, key, before, after) => {
  const { result, cache } = renderHookByName<{ callback: (argument: unknown) => void }>(name);
  cache.setQueryData(key, { data: before });
  act(() => result.current.hook.callback(argument));
  expect(cache.getQueryData(key)).toEqual(after && { data: after });
  expect(sentRequests).toEqual([]);
});

test('every hook has a test', () => {
  const testedHooks = [QUERIES, MUTATIONS, INVALIDATIONS, UPDATES].flat().map(([name]) => name);
  const hooks = Object.keys(hooksByName).filter((name) => name.startsWith('use'));
  expect(hooks.filter((name) => !testedHooks.includes(name))).toEqual([]);
});

test.each([
  ['useSellerOrdersQuery', 'useInvalidateSellerOrders', [true, false, {}, 20], true],
  ['useConsoleOrdersQuery', 'useInvalidateOrders', [true, false, {}, 'payment_success_date'], false],
  ['useConsoleOrdersQuery', 'useInvalidateOrders', [true, false, {}, '-payment_success_date', 20], false],
  ['useConsoleDoctorsQuery', 'useInvalidateDoctors', [true, false, {}, 20], false],
  ['useConsoleTransactionsQuery', 'useInvalidateTransactions', [true, false, 7, {}, 20], false],
])(
  '%s with another page size or sort order is only invalidated by %s if its key matches',
  async (list, invalidation, args, isInvalidated) => {
    const { cache: listCache } = renderHookByName(list, args);
    const { result, cache } = renderHookByName<{ invalidate: () => Promise<void> }>(invalidation, [7]);
    const queryKey = listCache.getQueryCache().getAll()[0]?.queryKey ?? [];
    cache.setQueryData(queryKey, { data: {} });
    await act(() => result.current.hook.invalidate());
    expect(cache.getQueryState(queryKey)?.isInvalidated).toBe(isInvalidated);
  },
);

test.each([
  ['useSellerOrderDetailQuery', []],
  ['useServerLayoutFor', ['pdp', '']],
  ['useServerLayoutFor', ['basket', 'c7']],
])('%s sends no request without a path', async (name, args) => {
  renderHookByName(name, args);
  await act(async () => {});
  expect(sentRequests).toEqual([]);
});

test.each([
  ['useDoctorProfile', 'telehealth/v2/doctors/me/', { account_id: 7, iban: 'IR1' }, { username: 7 }],
  ['useConsoleProfileQuery', 'console/users/me/', { username: 'sara', phone: '0912' }, { username: 'sara' }],
])('%s sets the user of crash reports', async (name, path, profile, user) => {
  responseBodies = { [path]: profile };
  renderHookByName(name);
  await waitFor(() => expect(setCrashlyticsUser).toHaveBeenLastCalledWith(user));
});

test('useConsoleAuthenticateMutation passes the session to its callback', async () => {
  responseBodies = { 'console/auth/login/': { access_token: 'a' } };
  const callback = jest.fn();
  const { result } = renderHookByName<{ mutateAsync: (credentials: object) => Promise<unknown> }>(
    'useConsoleAuthenticateMutation',
    [callback],
  );
  await act(() => result.current.hook.mutateAsync({}));
  expect(callback).toHaveBeenCalledWith({ accessToken: 'a' });
});

test("useConsoleDoctorBulkWithdrawMutation returns the unchanged file or the server's error message", async () => {
  const toBytes = (text: string) => new Uint8Array(Buffer.from(text)).buffer;
  const file = toBytes('{"doctor_id":7}');
  const adapter = FetchApi.instance.defaults.adapter;
  const mockResponse = (status: number, data: ArrayBuffer) => {
    FetchApi.instance.defaults.adapter = async (config) => {
      const response = { data, status, statusText: '', headers: {}, config } as AxiosResponse;
      if (status < 400) return response;
      throw new AxiosError('', 'ERR_BAD_REQUEST', config, undefined, response);
    };
  };
  const { result } = renderHookByName<{
    mutateAsync: (withdrawal: object) => Promise<{ data: unknown }>;
    error: { message: string };
  }>('useConsoleDoctorBulkWithdrawMutation');
  mockResponse(200, file);
  await act(async () => expect((await result.current.hook.mutateAsync({})).data).toBe(file));
  mockResponse(400, toBytes('{"errors":{"fa":"موجودی کافی نیست."}}'));
  await act(() => expect(result.current.hook.mutateAsync({})).rejects.toThrow());
  await waitFor(() => expect(result.current.hook.error.message).toBe('موجودی کافی نیست.'));
  FetchApi.instance.defaults.adapter = adapter;
});

test.each([
  ['useDoctorFAQs', [7], 'v2/community-v2/doctor/question/7/faq'],
  ['useSkipQuestionReasons', [], 'v2/community/doctor/question_skip_reasons/'],
])('%s loads the next page from the link in the response', async (name, args, path) => {
  responseBodies = { [path]: { next: `https://a/${path}?limit=20&offset=20`, results: [1] } };
  const { result } = renderHookByName<{ hasNextPage: boolean; fetchNextPage: () => Promise<unknown> }>(
    name,
    args,
  );
  await waitFor(() => expect(result.current.hook.hasNextPage).toBe(true));
  await act(() => result.current.hook.fetchNextPage());
  expect(sentRequests).toEqual([`GET ${path}`, `GET ${path}?limit=20&offset=20`]);
});

/** Renders a query hook and returns its data when it has loaded, or "failed" after an error. */
async function loadData(name: string, args: unknown[]) {
  const { result } = renderHookByName<{ data: unknown; isLoading: boolean; isError: boolean }>(name, args);
  await waitFor(() => expect(result.current.hook.isLoading).toBe(false));
  const { data, isError } = result.current.hook;
  return isError ? 'failed' : data;
}

test('useServerLayout loads the items of all sections and leaves out sections that fail', async () => {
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
  expect(await loadData('useServerLayout', ['page/'])).toEqual([
    { id: 1, fetchUrl: 'items/', items: [1], slug: 'new' },
    { id: 3, fetchUrl: 'picture.png', sectionType: 'largeImage', items: [] },
    { id: 4, fetchUrl: 'results/', items: [2] },
    { id: 5, fetchUrl: 'list/', items: [] },
  ]);
  expect(sentRequests).not.toContain('GET picture.png cached for 86400');
  expect(consoleError).toHaveBeenCalledWith('Error loading block 2:', 'Error');
  consoleError.mockRestore();
});

test('useServerCommunityHome loads the content of all sections and fails if one of them fails', async () => {
  const types = ['rich_text', 'question_list', 'category', 'banner'];
  const sections = types.map((type) => ({ section: { type, url: `/api/v2/${type}/` } }));
  const layout = { title: 'a', sections };
  responseBodies = {
    'v2/community/layout/home_page_v2': layout,
    '/v2/rich_text/': { text: 'b' },
    '/v2/question_list/': { results: [] },
    'v2/community/category/': [1],
  };
  const data = [{ text: 'b' }, { results: [] }, [1], null];
  expect(await loadData('useServerCommunityHome', [])).toEqual({
    layoutData: layout,
    sectionsData: sections.map((entry, index) => ({ ...entry, data: data[index] })),
  });
  expect(sentRequests).toContain('GET v2/question_list/?offset=0&limit=60');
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
    responseBodies = {
      '/telehealth/v3/categories/3/doctors/7/recommendation/layout/': { title: 'a', fetch_url: 'similar/' },
      'similar/': doctors,
    };
    const sectionFields = { id: 0, createdAt: '', isActive: false, rank: 0, layout: 0 };
    expect(await loadData('useRecommendedDoctorsLayoutServerQuery', [3, 7])).toEqual({
      title: 'a',
      fetchUrl: 'similar/',
      ...sectionFields,
      items,
    });
  },
);

test('useServerPrefetchInfiniteQuery returns the response bodies of all loaded pages', async () => {
  const fetchPage = async ({ pageParam = 1 }: { pageParam?: number }) =>
    ({ data: { page: pageParam } }) as AxiosResponse;
  const { result } = renderHook(
    () =>
      useServerPrefetchInfiniteQuery({
        queryKey: ['a'],
        queryFn: fetchPage,
        getNextPageParam: ({ data }) => (data.page < 2 ? data.page + 1 : undefined),
      }),
    { wrapper: QueryClientProvider },
  );
  await waitFor(() => expect(result.current.hasNextPage).toBe(true));
  await act(() => result.current.fetchNextPage());
  await waitFor(() => expect(result.current.data).toEqual([{ page: 1 }, { page: 2 }]));
  expect(result.current.hasNextPage).toBe(false);
});
