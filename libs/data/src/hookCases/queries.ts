/*
 * Pairs calls of the library's hooks with the HTTP request and the query key expected from each
 * call. The cases are plain data and no hook runs here, though the comment filters and the two
 * report dates are computed once when the module loads. A case flows from its hook name and
 * arguments to a request string, and getQueryKey then takes the key from the case or derives it
 * from that string. Paths needed in several places are constants, so a request and its key cannot
 * drift apart. The report dates lie ten minutes inside their days, at 00:10 and 23:50, so a larger
 * time zone shift would change the expected start or end.
 */
import { Date } from '@mirvela/date';
import { COMMUNITY_COMMENT_FILTER_ITEMS } from '../community/commentFilters';
import type { QueryKey } from '../query/types';
import { onResponse } from './handlers';
import type { HookName, Hooks } from './types';

/** Expected request of a query hook. `key` is the query key. By default, it is the request's path. */
export type QueryCase = {
  /**
   * Mapping over the names and then indexing with HookName gives a union with one tuple shape per
   * hook, so the arguments are checked against the hook named in the same case. A single tuple
   * with HookName and a union of all parameters would accept one hook's arguments under another's
   * name. Parameters keeps optional arguments optional, which is why useLayoutQuery can appear
   * with two arguments and with six. The union doesn't demand a case for each hook, and a hook may
   * have several. Parameters accepts only function types, so a constant exported from the hooks
   * entry file would break this type unless Hooks omits it.
   */
  [Name in HookName]: [hook: Name, args: Parameters<Hooks[Name]>, request: string, key?: QueryKey];
}[HookName];

/**
 * Splitting at spaces and question marks leaves the method at index 0 and the bare path at index
 * 1. For 'GET v1/notification/?limit=40&offset=0&update=true' the key is ['v1/notification/'], and
 * a suffix such as ' cached for 1800' falls away too. The request must therefore start with a
 * method and one space, or index 1 isn't the path. A case needs its own key when the key holds
 * more than the path or splits it: useArticleDetails with 7 requests v2/insights/7/details/ but
 * expects ['v2/insights/', '7'], with the number as a string. Two cases can share a key, as
 * useHomeQuery and useCycleData do.
 */
export const getQueryKey = ([, , request, key]: QueryCase): QueryKey => key ?? [request.split(/[ ?]/)[1]];

/**
 * The segment parameter belongs to the query key here, so the cases that use this path and the
 * next one pass the key explicitly. The default would cut the path at the question mark and give
 * 'v1/accounts/profiles/', without the segment. The onboarding request also appends
 * '&limit=40&offset=0', which stays out of its key: the key ends at 'segment=period_onboarding'.
 * Because the question mark is already part of both constants, further parameters must be joined
 * with an ampersand.
 */
const PROFILE_PATH = 'v1/accounts/profiles/?segment=period_onboarding';
const ONBOARDING_PATH = 'v2/health/question/?segment=period_onboarding';
export const COMMENTS_PATH = 'v2/community-v2/comment/question/';
export const COMMENT_FILTERS = COMMUNITY_COMMENT_FILTER_ITEMS(true);
const METHODS_PATH = 'payment/v1/payment-methods/';
export const INVOICE_PATH = 'shop/v1/shipment/checkouts/c7/invoice/';

// Other programs call the hooks with these arguments. If a test or a type check fails here after a renaming, undo the
// renaming.
export const QUERIES: QueryCase[] = [
  // Account, notifications and partner
  ['useVersionUpdateQuery', [true, true], 'GET v1/version-update/'],
  ['useHeaderBannerQuery', [true, true], 'GET v2/banner/'],
  ['useNavigationBadgeQuery', [true, true], 'GET v2/icon-badge/'],
  ['useProfileQuery', [true, true], `GET ${PROFILE_PATH}`, [PROFILE_PATH]],
  ['useMetadataQuery', [true, true], 'GET v1/accounts/metadata/'],
  ['useFeatureFlagQuery', [true, true], 'GET v1/accounts/feature-flags/'],
  ['useFeatureFlag', [true], 'GET v1/accounts/feature-flags/'],
  ['useUserExperiments', [true, true], 'GET v1/experiments/user-experiment/'],
  ['useOnboardingQuestions', [true], `GET ${ONBOARDING_PATH}&limit=40&offset=0`, [ONBOARDING_PATH]],
  ['useNotifications', [true], 'GET v1/notification/?limit=40&offset=0&update=true'],
  ['useUnreadNotifications', [true, true], 'GET v1/notification/unread_notifications_count/'],
  ['usePartner', [true, false], 'GET v2/partner/'],
  ['usePartnerConnections', [true, true], 'GET v3/connections/'],
  ['usePartnerInvitations', [true, true], 'GET v3/invitations/'],
  ['usePartnerAppConnections', [true, true], 'GET v3/partner-app/connections/'],
  ['usePartnerAppCycleData', [true, true], 'GET v3/partner-app/cycle-data/'],
  [
    'useValidatePartnerAppInvitation',
    ['c7', true, true],
    'GET v3/partner-app/invitations/validate/c7/',
    ['v3/partner-app/invitations/validate/c7/', 'c7'],
  ],

  // Cycle, reminders and assistant
  ['useHomeQuery', [true, true], 'GET v2/period/'],
  ['useCycleData', [true], 'GET v2/period/'],
  ['useAnalysisQuery', [true, true], 'GET v2/period/report/'],
  ['useReminder', [true], 'GET v2/period/non-oc-reminder/'],
  ['useReminderDetails', [true, 7], 'GET v2/period/non-oc-reminder/7/', ['v2/period/non-oc-reminder/', '7']],
  ['useAssistFlowSessionsQuery', [true, true], 'GET wellbeing/v1/assistant/flows/sessions/'],

  // Articles, stories and support
  [
    'useArticles',
    [true, 'pms', { category: 'a,b' }, true],
    'GET v2/insights/?category=a,b&search=pms&limit=40&offset=0',
    ['v2/insights/', 'pms', { category: 'a,b' }],
  ],
  ['useArticleCategories', [true], 'GET v2/insights/category/?limit=40&offset=0'],
  ['useArticleDetails', [true, 7], 'GET v2/insights/7/details/', ['v2/insights/', '7']],
  ['useArticleComments', [true, 7], 'GET v2/comments/7/?limit=40&offset=0', ['v2/comments/', '7']],
  ['useRelatedInsights', [true, true], 'GET v2/insights/suggestions/'],
  ['useAdBannerQuery', [true, true], 'GET v2/ad_banner/'],
  ['useStories', [true, true], 'GET v2/media/story/'],
  ['useFaqsPerCategory', [true], 'GET v1/feedback/faqs/per-category/'],

  // Community
  [
    'useCommunityLayout',
    [true, 'home_page_v2', true],
    'GET v2/community/layout/home_page_v2',
    ['v2/community/layout/', 'home_page_v2'],
  ],
  ['useCommunityCategory', [true], 'GET v2/community/category/'],
  ['useCommunityBanner', [true, 'v2/banner/7/'], 'GET v2/banner/7/'],
  ['useCommunityAdBanner', ['v2/banner/7/', true], 'GET v2/banner/7/'],
  ['useCommunityCollection', [true, 'v2/collection/7/'], 'GET v2/collection/7/'],
  [
    'useCommunityQuestionList',
    ['v2/questions/', 'newest', true],
    'GET v2/questions/?limit=50&offset=0&sort=newest',
    ['v2/questions/', 'newest'],
  ],
  [
    'useCommunityCollectionList',
    [true, 7],
    'GET v2/community/collection/7/questions/?limit=40&offset=0',
    ['v2/community/collection/', '7'],
  ],
  [
    'useSearchCommunity',
    ['pms', true],
    'GET v2/community/questions/search/?limit=40&offset=0&q=pms',
    ['v2/community/questions/search/', 'pms'],
  ],
  [
    'useCommunityQuestionDetail',
    [7, true, onResponse],
    'GET v2/community/questions/7/',
    ['v2/community/questions/', '7'],
  ],
  [
    'useCommunityQuestionCommentList',
    [7, 'best', COMMENT_FILTERS, true],
    `GET ${COMMENTS_PATH}?limit=40&offset=0&question_id=7&sort=best&filter=doctor_comments,my_comment`,
    ['community-comment', COMMENTS_PATH, '7', 'best', ['doctor_comments', 'my_comment']],
  ],
  [
    'useCommunityThread',
    [7, true],
    'GET v2/community-v2/comment/7/thread/',
    ['community-comment', 'v2/community-v2/comment', '7'],
  ],
  [
    'useCommunityThreadList',
    [7, true],
    'GET v2/community-v2/comment/7/thread-list/?limit=40&offset=0',
    ['community-comment', 'v2/community-v2/comment', '7', 'thread-list'],
  ],
  ['useCommunityEmojis', [true], 'GET v2/community-v2/emojis/'],
  ['useReportReasonsQuery', [true], 'GET v2/community/comments/report/reasons/?limit=40&offset=0'],
  [
    'useCommunityFaq',
    [true, 7, 3],
    'GET v1/community/question/7/faq/3/?limit=40&offset=0',
    ['v1/community/question/', '7', '3'],
  ],

  // Doctors' answers and web pages of the community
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

  // Clinic
  [
    'useDoctorCategoriesQuery',
    [3, true, true],
    'GET telehealth/v2/categories/?department_id=3',
    ['telehealth/v2/categories/', '3'],
  ],
  [
    'useDoctorsList',
    [3, true, { ordering: 'rate', tags: [1, 2] }],
    'GET telehealth/v3/doctors/?category_id=3&limit=40&offset=0&ordering=rate&tags=1,2',
    ['telehealth/v3/doctors/', '3', { ordering: 'rate', tags: '1,2' }],
  ],
  [
    'useCollectionDoctorsList',
    ['best', true, { ordering: 'rate' }],
    'GET telehealth/v3/doctors/collection/best/?limit=40&offset=0&ordering=rate',
    ['telehealth/v3/doctors/collection/best/', { ordering: 'rate' }],
  ],
  [
    'useDoctorsMetadata',
    [3, 'best'],
    'GET telehealth/v3/doctors/metadata/?category_id=3&collection_slug=best',
    ['telehealth/v3/doctors/metadata/', '3', 'best'],
  ],
  [
    'useFilterSortSearch',
    ['a', 'telehealth/v3/tags/'],
    'GET telehealth/v3/tags/?q=a&limit=40&offset=0',
    ['filter-sort', 'telehealth/v3/tags/', 'a'],
  ],
  [
    'useDoctorSearchQuery',
    ['sara', true, true],
    'GET telehealth/v1/search/?limit=40&offset=0&q=sara',
    ['telehealth/v1/search/', 'sara'],
  ],
  ['useDoctorDetail', [7, onResponse], 'GET telehealth/v3/doctors/7/'],
  [
    'useDoctorReviews',
    [7, 'newest'],
    'GET telehealth/v2/doctors/7/reviews/?order=newest&limit=40&offset=0',
    ['telehealth/v2/doctors/7/reviews/', 'newest'],
  ],
  [
    'useRecommendedDoctorsLayout',
    [3, 7, true],
    'GET telehealth/v3/categories/3/doctors/7/recommendation/layout/',
    ['/telehealth/v3/categories/3/doctors/7/recommendation/layout/'],
  ],
  [
    'useReservationDetail',
    ['r7', true],
    'GET telehealth/v3/reservations/r7/',
    ['telehealth/v3/reservations/', 'r7'],
  ],
  ['useTelehealthReservationDetail', ['r7'], 'GET telehealth/v3/reservations/r7/detail/'],
  [
    'usePatientReservations',
    ['active', true],
    'GET telehealth/v3/patients/me/reservations/?limit=50&offset=0&status=active',
    ['telehealth/v3/patients/me/reservations/', 'active'],
  ],
  [
    'useTelehealthCheckoutInvoice',
    ['r7', 'SPRING', ['gift', 'cash'], true],
    'GET telehealth/v2/reservations/r7/invoice?&discount_code=SPRING&gift=true&cash=true',
    [
      'telehealth/v2/reservations/',
      'telehealth/v2/reservations/r7/invoice?&discount_code=SPRING&gift=true&cash=true',
    ],
  ],
  ['useDiscountUserVouchersTelehealth', [true], 'GET telehealth/v1/discount/user-vouchers/'],
  [
    'useSurveyThankYouData',
    ['visit'],
    'GET telehealth/v3/thank-you/?survey_slug=visit',
    ['telehealth/v3/thank-you/', 'visit'],
  ],

  // Payment
  [
    'usePaymentMethodsQuery',
    ['r7', 'telehealth', 10, 100, true],
    `GET ${METHODS_PATH}?order_code=r7&service=telehealth&discount_amount=10&original_amount=100`,
    [METHODS_PATH, 'r7', 'telehealth'],
  ],
  ['usePaymentWallets', [true], 'GET payment/v1/wallets/'],
  ['usePaymentWallet', [], 'GET payment/v1/wallet/'],
  ['useTransactions', [true], 'GET payment/v1/wallet/transactions/?limit=40&offset=0'],

  // Doctors' visits and web pages of the clinic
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

  // Shop
  ['useAddressListQuery', [true, true], 'GET shop/v1/address/'],
  ['useAddressDetailQuery', [7, true, onResponse], 'GET shop/v1/address/7/'],
  ['useLatestAddressQuery', [true], 'GET shop/v1/address/latest/'],
  ['useCheckoutShippingQuery', ['c7', true], 'GET shop/v4/address/checkout-address/c7/'],
  [
    'useShipmentTimeListQuery',
    ['c7', 3, true, true],
    'GET shop/v2/shipment/time-slots/?shipping_method_id=3&checkout_id=c7',
    ['shop/v2/shipment/time-slots/', '3', 'c7'],
  ],
  ['useShippingMethodMetadataQuery', [true], 'GET shop/v2/shipment/shipping_method_metadata/'],
  [
    'useCheckoutInvoice',
    ['c7', 'checkout', 'SPRING', ['gift', 'cash'], 'ipg', true, true],
    `GET ${INVOICE_PATH}?page=checkout&discount_code=SPRING&gift=true&cash=true&payment_method=ipg`,
    [
      INVOICE_PATH,
      `${INVOICE_PATH}?page=checkout&discount_code=SPRING&gift=true&cash=true`,
      'ipg',
      undefined,
    ],
  ],
  ['useDiscountUserVouchersECommerce', [true], 'GET shop/v1/discount/user-vouchers/'],
  ['useNestedProductCategoriesQuery', [7], 'GET shop/v1/saleor/categories/7/'],
  [
    'useProductSearchQuery',
    ['pad', 'brand:a', true, true],
    'GET shop/v1/search/products/?limit=40&offset=0&q=pad&facet_filter=brand:a',
    ['shop/v1/search/products/', 'pad', 'brand:a'],
  ],
  ['useUserRecentSearches', [true], 'GET shop/v1/search/user-recent-searches/'],
  ['usePopularSearches', [true], 'GET shop/v1/search/popular-searches/'],
  [
    'useSearchFacets',
    ['pad', true],
    'GET shop/v1/search/products/facets/?q=pad',
    ['shop/v1/search/products/facets/', 'pad'],
  ],
  ['useActiveSearchBanners', [true], 'GET shop/v1/search/banner/'],
  [
    'useProductReviewsQuery',
    ['p7', 'newest', true],
    'GET shop/v1/review/products/p7/reviews/?sort=newest&limit=40&offset=0',
    ['shop/v1/review/products/p7/reviews/', 'p7', 'newest'],
  ],
  [
    'useAddressFromGeocodingQuery',
    ['35.7', '51.4', true, onResponse],
    'GET map/v1/reverse/?lat=35.7&lng=51.4',
    ['map/v1/reverse/', '35.7', '51.4'],
  ],
  [
    'useGeocodingListFromAddressQuery',
    ['park', '35.7', '51.4', true],
    'GET map/v1/search/?term=park&lat=35.7&lng=51.4',
    ['map/v1/search/', 'park', '35.7', '51.4'],
  ],
  ['useGeocodingFromAddressQuery', ['park'], 'GET map/v1/geocode/?address=park', ['map/v1/geocode/', 'park']],

  // Layouts
  [
    'useLayoutQuery',
    ['telehealth', 'home', true, true, false, 0],
    'GET telehealth/v1/homepage/layout/telehealth-home/',
  ],
  ['useLayoutQuery', ['e-commerce', 'home'], 'GET shop/v1/dynamic-page/layout/home/'],
  ['useLayoutQuery', ['pdp', 'p7'], 'GET shop/v1/recommendations/pdp/p7/layout/'],
  ['useLayoutQuery', ['basket', 'c7'], 'GET shop/v1/recommendations/checkout/c7/layout/'],
  ['useLayoutBlockQuery', [{ fetchUrl: 'items/' }], 'GET items/'],
  [
    'useLayoutBlockQuery',
    [{ fetchUrl: 'items/' }, true, true, { onSuccess: onResponse }, { sortLabel: 'a' }],
    'GET items/?sort_label=a',
    ['items/', '{"sortLabel":"a"}'],
  ],

  // Web pages of the shop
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

  // Sellers' panel and support console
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
