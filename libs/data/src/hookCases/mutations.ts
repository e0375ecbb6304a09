/*
 * Lists mutation hooks with sample arguments and variables, the HTTP request that must follow, and
 * the query hooks whose cached data becomes outdated. A request is one text of method, path and,
 * if there is one, the JSON body. CamelCase keys of the variables appear there in snake_case, so
 * the table also pins the conversion of keys. The handlers passed as arguments show whether a hook
 * hands on the response, its body, an error or nothing. The groups and sample records must stand
 * above `MUTATIONS`, which reads them while the module loads.
 */
import { EmojiReactions } from '../community/enums';
import { onBody, onDone, onError, onResponse } from './handlers';
import { INVOICE_PATH } from './queries';
import type { HookName, Hooks } from './types';

/** The type of the variables that a hook's `mutate` takes. */
type Variables<Hook> = Hook extends (...args: never[]) => { mutateAsync: (variables: infer V) => unknown }
  ? V
  : never;

/** Expected request of a mutation hook, and the query hooks whose cached data it invalidates. */
type MutationCase = {
  /**
   * Mapping over the names and then indexing with `HookName` gives a union with one tuple type per
   * hook. This ties the arguments and variables to the hook named in the same case; a single tuple
   * with `hook: HookName` would accept the arguments of another hook. A hook without `mutateAsync`
   * has variables of type `never`, so no case can be written for it. A hook may have several
   * cases: `useEmojiReactionMutation` sends the same body twice, and `reaction` decides between
   * POST and DELETE.
   */
  [Name in HookName]: [
    hook: Name,
    args: Parameters<Hooks[Name]>,
    variables: Variables<Hooks[Name]>,
    request: string,
    invalidatedHooks?: HookName[],
  ];
}[HookName];

/**
 * `useCycleData` computes its result from the data of `useHomeQuery`, so whatever outdates one
 * outdates the other. Saving the symptom settings names just these two. Changing the pregnancy
 * state adds `useAnalysisQuery`, and the onboarding answers also add the profile, the questions
 * and the stories.
 */
export const HOME_HOOKS: HookName[] = ['useHomeQuery', 'useCycleData'];
/**
 * Adding and editing a reminder name both hooks. The case of `useDeleteReminderMutation` lists
 * `useReminderDetails` alone, so it doesn't use this group. That deletion is a PATCH with
 * `has_deleted`, not a DELETE request.
 */
export const REMINDER_HOOKS: HookName[] = ['useReminder', 'useReminderDetails'];
/**
 * Requesting and cancelling the notification about a doctor name both hooks. Creating a
 * reservation names them too, together with `usePatientReservations`. The two notification hooks
 * differ in their variables: one takes an object and sends `doctor_id` in the body, the other
 * takes the bare number and puts it into the path.
 */
export const DOCTOR_HOOKS: HookName[] = ['useDoctorDetail', 'useDoctorDetailServerQuery'];
/**
 * Besides the reservations of doctors and patients, this group contains two hooks for lists of
 * doctors. `VISIT_HOOKS` spreads it, so a hook added here is also expected when a chat is started,
 * ended or cancelled.
 */
export const VISIT_LIST_HOOKS: HookName[] = [
  'useDoctorReservations',
  'usePatientReservations',
  'useDoctorsList',
  'useAllDoctorsServerQuery',
];
/**
 * Six hooks: two for a single reservation and the four lists above, which must be defined first
 * because the spread reads them at once. Starting, ending and cancelling a chat use this group.
 * `useInitiateCallMutation` takes the same reservation code, 'r7', but its case names no outdated
 * queries.
 */
const VISIT_HOOKS: HookName[] = ['useReservationDetail', 'useTelehealthReservation', ...VISIT_LIST_HOOKS];
/**
 * Creating, updating and deleting an address use this group, but each adds one more hook. Creating
 * adds `useCheckoutShippingQuery`, since the new address is sent with a checkout ID. Updating and
 * deleting add `useAddressDetailQuery`, since they concern an address that already exists. The
 * case of `useSetAddressMutation` names no queries.
 */
const ADDRESS_HOOKS: HookName[] = ['useAddressListQuery', 'useLatestAddressQuery'];
/**
 * Both payment hooks name these. The payment with an `orderId` also names `usePatientReservations`
 * and `useTelehealthCheckoutInvoice`, while the one with a `checkoutId` needs nothing more. Both
 * take their path as an argument, so 'pay/' in the cases is just a sample.
 */
const WALLET_HOOKS: HookName[] = ['usePaymentWallets', 'useTransactions'];
/**
 * `useDeletePartnerMutation` has two cases with this group. Without an ID it sends DELETE to
 * 'v2/partner/', and with the ID 7 to 'v3/connections/7/'. Either way both hooks are named,
 * whichever version of the path was used. Adding a partner names `usePartner` alone.
 */
const PARTNER_HOOKS: HookName[] = ['usePartner', 'usePartnerConnections'];
/**
 * Accepting an invitation and deleting a connection change which cycle data can be seen, so both
 * hooks are named. A new given name changes just the label of a connection, and its case lists
 * `usePartnerAppConnections` without the cycle data.
 */
const COMPANION_HOOKS: HookName[] = ['usePartnerAppConnections', 'usePartnerAppCycleData'];
/**
 * Editing the calendar and logging symptoms use these four hooks: the two of the home data, the
 * analysis and the stories. The pregnancy case leaves out `useStories`, and the symptom settings
 * leave out the analysis as well, so don't use this group for every change to cycle data.
 */
const CYCLE_HOOKS: HookName[] = [...HOME_HOOKS, 'useAnalysisQuery', 'useStories'];

/**
 * Has no slash at the end, so the cases write one before the endpoint, as in
 * `${CRM}/doctor-online/`. The withdrawal from a single wallet doesn't use this prefix because its
 * path goes through 'console/proxy/payment', whereas the bulk withdrawal does use it.
 */
const CRM = 'console/proxy/telehealth/api/v1/crm';

/**
 * Sample for adding and editing a reminder. Adding passes it directly as the variables, while
 * editing wraps it as `{ id: 7, item: REMINDER }`; the ID then appears in the path and not in the
 * body. `text` and `endDate` are null on purpose of the expectation below: null fields must be
 * sent as null, not dropped.
 */
export const REMINDER = {
  pillName: 'a',
  text: null,
  numberOfIntakes: 1,
  times: ['08:00Z'],
  icon: 'Pill1',
  days: [1],
  endDate: null,
};
/**
 * The body expected for `REMINDER`, for POST and PUT alike. It is written out by hand: if it were
 * computed with the app's own key conversion, a mistake there would change both sides and go
 * unnoticed. Keys change, as from `numberOfIntakes` to `number_of_intakes`, but values such as
 * 'Pill1' stay. The order of the keys follows the object, so change both together.
 */
const REMINDER_JSON =
  '{"pill_name":"a","text":null,"number_of_intakes":1,"times":["08:00Z"],"icon":"Pill1","days":[1],"end_date":null}';

/**
 * Sample address without an ID. Creating passes it as `address` next to `checkoutId`, and the
 * request puts the fields of both on one level. Updating spreads it and adds `id: 7`, which
 * appears in the path and again in the body. The coordinates are texts, so '35.7' must arrive in
 * quotes and not as a number.
 */
export const ADDRESS = {
  firstName: 'a',
  lastName: 'b',
  province: 'c',
  city: 'd',
  fullAddress: 'e',
  plaque: '1',
  unit: '2',
  postalCode: '3',
  phone: '4',
  latitude: '35.7',
  longitude: '51.4',
};
/**
 * The expected fields of `ADDRESS` without the surrounding braces, so that a case can append its
 * own field: `,"checkout_id":"c7"` when creating and `,"id":7` when updating. It must not end with
 * a comma, because the cases write that themselves. As with the reminder, its keys are in
 * snake_case and follow the order of the object.
 */
const ADDRESS_JSON =
  '"first_name":"a","last_name":"b","province":"c","city":"d","full_address":"e","plaque":"1","unit":"2",' +
  '"postal_code":"3","phone":"4","latitude":"35.7","longitude":"51.4"';

// Other programs call the hooks with these arguments and variables. If a test or a type check fails here after a
// renaming, undo the renaming.
export const MUTATIONS: MutationCase[] = [
  // Account, notifications and partner
  [
    'useAuthenticateMutation',
    [onResponse],
    { phone: '0912', deviceType: 2, deviceToken: '', otpReaderSign: 'a' },
    'POST v1/accounts/authentication/ {"phone":"0912","device_type":2,"device_token":"","otp_reader_sign":"a"}',
  ],
  [
    'useVerifyMutation',
    [onBody],
    { phone: '0912', otpCode: '1234' },
    'POST v1/accounts/login/token/ {"phone":"0912","otp_code":"1234"}',
  ],
  [
    'useTempTokenAuthenticateMutation',
    [onResponse],
    { tempToken: 'a' },
    'GET v1/accounts/campaign/token/?temp_token=a',
  ],
  [
    'useAuthenticateFieldMutation',
    [onResponse],
    { email: 'a@b.ir', otpCode: '1234', delete: true },
    'PATCH v1/accounts/ {"email":"a@b.ir","otp_code":"1234","delete":true}',
    ['useProfileQuery'],
  ],
  [
    'useUpdateProfileMutation',
    [onResponse],
    { firstName: 'a', lastName: 'b', avatar: 3 },
    'PATCH v1/accounts/profiles/ {"first_name":"a","last_name":"b","avatar":3}',
    ['useProfileQuery'],
  ],
  [
    'useLogoutMutation',
    [onDone],
    { accountId: 7, deviceToken: '', refresh: 'refresh token' },
    'POST v1/accounts/logout/ {"account_id":7,"device_token":"","refresh":"refresh token"}',
  ],
  [
    'useUpdateFCMMutation',
    [onResponse],
    { fcmToken: 'a', deviceType: 2 },
    'POST v1/accounts/update_fcm_token/ {"fcm_token":"a","device_type":2}',
  ],
  [
    'useJoinAnswerOnboardingQuestions',
    [onDone],
    [
      { modelKey: 'onboard_birthdate', answer: 1375 },
      { model_key: 'onboard_last_period_length', answer: 5 },
    ],
    'POST v2/health/question/answer/ ' +
      '[{"model_key":"onboard_birthdate","answer":1375},{"model_key":"onboard_last_period_length","answer":5}]',
    ['useProfileQuery', 'useOnboardingQuestions', ...HOME_HOOKS, 'useAnalysisQuery', 'useStories'],
  ],
  ['useNotificationClickMutation', [onDone], { notificationId: 'n7' }, 'POST v1/notification/click/n7/'],
  [
    'useAddPartnerMutation',
    [onResponse],
    { phone: '0912' },
    'POST v2/partner/ {"phone":"0912"}',
    ['usePartner'],
  ],
  ['useResendOtpMutation', [onResponse], undefined, 'POST v2/partner/resend-code/'],
  [
    'useCreatePartnerInvitationMutation',
    [onBody],
    { mirvelaGivenName: 'a' },
    'POST v3/invitations/create/ {"mirvela_given_name":"a"}',
    ['usePartnerInvitations'],
  ],
  ['useDeletePartnerMutation', [onResponse], undefined, 'DELETE v2/partner/', PARTNER_HOOKS],
  ['useDeletePartnerMutation', [onResponse, 7], undefined, 'DELETE v3/connections/7/', PARTNER_HOOKS],
  [
    'useAcceptPartnerAppInvitationMutation',
    [onResponse],
    { code: 'c7' },
    'POST v3/partner-app/invitations/accept/ {"code":"c7"}',
    COMPANION_HOOKS,
  ],
  [
    'useDeletePartnerAppConnectionMutation',
    [onResponse],
    7,
    'DELETE v3/partner-app/connections/7/',
    COMPANION_HOOKS,
  ],
  [
    'useUpdatePartnerAppConnectionGivenNameMutation',
    [onResponse],
    { connectionId: 7, givenName: 'a' },
    'PATCH v3/partner-app/connections/7/given-name/ {"given_name":"a"}',
    ['usePartnerAppConnections'],
  ],
  [
    'usePartnerAuthenticateMutation',
    [onResponse],
    { phone: '0912' },
    'POST v1/accounts/partner-auth/authentication/ {"phone":"0912"}',
  ],
  [
    'usePartnerVerifyMutation',
    [onBody],
    { otpCode: '1234' },
    'POST v1/accounts/partner-auth/login/token/ {"otp_code":"1234"}',
  ],
  [
    'usePartnerLogoutMutation',
    [onResponse],
    { deviceToken: '' },
    'POST v1/accounts/partner-auth/logout/ {"device_token":""}',
  ],
  ['useGetFileQuery', [onResponse], 'files/a.txt', 'GET files/a.txt'],

  // Cycle, reminders and assistant
  [
    'useEditCalendarMutation',
    [onResponse],
    { added: ['2025-12-22'], deleted: [] },
    'POST v2/period/ {"added":["2025-12-22"],"deleted":[]}',
    CYCLE_HOOKS,
  ],
  [
    'usePregnantMutation',
    [onResponse],
    { pregnant: true },
    'PUT v1/users/me/pregnancy/ {"pregnant":true}',
    [...HOME_HOOKS, 'useAnalysisQuery'],
  ],
  [
    'useUpdateSymptoms',
    [onResponse],
    { '2025-12-22': { sleepCondition: [2] } },
    'POST v2/period/symptom/ {"2025-12-22":{"sleep_condition":[2]}}',
    CYCLE_HOOKS,
  ],
  [
    'useSaveSymptomSettingMutation',
    [onResponse],
    { inactive_symptoms: [2] },
    'POST v2/period/symptom/settings/ {"inactive_symptoms":[2]}',
    HOME_HOOKS,
  ],
  ['useAnalysisPDFMutation', [onResponse], undefined, 'GET v2/period/report/pdf/'],
  [
    'useAddReminderMutation',
    [onResponse],
    REMINDER,
    `POST v2/period/non-oc-reminder/ ${REMINDER_JSON}`,
    REMINDER_HOOKS,
  ],
  [
    'useEditReminderMutation',
    [onResponse],
    { id: 7, item: REMINDER },
    `PUT v2/period/non-oc-reminder/7/ ${REMINDER_JSON}`,
    REMINDER_HOOKS,
  ],
  [
    'useDeleteReminderMutation',
    [onResponse],
    { id: 7 },
    'PATCH v2/period/non-oc-reminder/7/ {"has_deleted":true}',
    ['useReminderDetails'],
  ],
  [
    'useAssistFlowAnswerMutation',
    [],
    { sessionId: 7, nodeId: 3, optionId: 1 },
    'POST wellbeing/v1/assistant/flows/sessions/7/answer/ {"node_id":3,"option_id":1}',
  ],
  [
    'useAssistFlowAnswerMutation',
    [],
    { sessionId: 7, nodeId: 3, textAnswer: 'a' },
    'POST wellbeing/v1/assistant/flows/sessions/7/answer/ {"node_id":3,"text_answer":"a"}',
  ],
  [
    'useAssistFlowRestartSessionMutation',
    [],
    { sessionId: 7 },
    'POST wellbeing/v1/assistant/flows/sessions/7/restart/',
    ['useAssistFlowSessionsQuery'],
  ],
  [
    'useAssistFlowRatingSessionMutation',
    [],
    { sessionId: 7, value: 'like' },
    'POST wellbeing/v1/assistant/flows/sessions/7/rating/ {"value":"like"}',
    ['useAssistFlowSessionsQuery'],
  ],

  // Articles, stories, support and surveys
  ['useArticlesBookmarkMutation', [onError], { post: 7 }, 'POST v2/insights/save/ {"post":7}'],
  ['useOptimisticBookmarkMutation', [7], { from: false, to: true }, 'POST v2/insights/save/ {"post":7}'],
  [
    'useArticlesVoteMutation',
    [onError, onResponse],
    { post: 7, liked: true },
    'POST v2/insights/like/ {"post":7,"liked":true}',
  ],
  [
    'useOptimisticVoteMutation',
    [7],
    { from: null, to: true },
    'POST v2/insights/like/ {"post":7,"liked":true}',
    ['useArticleDetails'],
  ],
  [
    'useArticlesSeenMutation',
    [onError, onResponse],
    { post: 7, readingTime: 10_000, scrollPercentage: 50 },
    'POST v2/insights/seen/ {"post":7,"reading_time":10000,"scroll_percentage":50}',
  ],
  [
    'useAddCommentMutation',
    [onResponse],
    { comment: 'a', insight: 7, isAnonymous: false },
    'POST v2/comments/7/ {"comment":"a","insight":7,"is_anonymous":false}',
  ],
  ['useArticleCommentReportMutation', [onError], { comment: 3 }, 'POST v2/comments/report/ {"comment":3}'],
  [
    'useOptimisticCommentReportMutation',
    [3, 7],
    { from: false, to: true },
    'POST v2/comments/report/ {"comment":3}',
  ],
  [
    'useStorySeenMutation',
    [onResponse],
    { contextId: 7, cycleNumber: 3 },
    'POST v2/media/story/context/7/seen/ {"cycle_number":3}',
  ],
  [
    'useStoryLinkClickMutation',
    [onResponse],
    { contextId: 7, cycleNumber: 3 },
    'POST v2/media/story/context/7/clicked/ {"cycle_number":3}',
  ],
  [
    'useSendFeedbackMutation',
    [onResponse],
    {
      text: 'a',
      userEmail: 'a@b.ir',
      category: 'report_problem',
      project: 'home',
      version: '5',
      deviceType: 'web',
      notificationPermission: false,
    },
    'POST v1/feedback/ {"text":"a","user_email":"a@b.ir","category":"report_problem","project":"home",' +
      '"version":"5","device_type":"web","notification_permission":false}',
  ],
  [
    'useStartSurvey',
    [onBody, onError],
    { slug: 'visit', integrationMeta: { reservationCode: 'r7' } },
    'POST survey/v1/visit/start/ {"integration_meta":{"reservation_code":"r7"}}',
  ],
  [
    'useNextQuestionSurvey',
    [onBody],
    { responseId: 7, answer: { question: 3, selectedChoice: 1 } },
    'POST survey/v1/responses/7/next/ {"question":3,"selected_choice":1}',
  ],

  // Community
  [
    'useCreateCommentMutation',
    [onResponse],
    { comment: 'a', questionId: 7, threadCommentId: 3, rootCommentId: 4 },
    'POST v2/community-v2/comment/create {"comment":"a","question_id":7,"thread_comment_id":3,"root_comment_id":4}',
  ],
  [
    'useEmojiReactionMutation',
    [],
    { commentId: 7, emojiId: 3, reaction: EmojiReactions.Add },
    'POST v2/community-v2/emojis/reactions/ {"comment_id":7,"emoji_id":3}',
  ],
  [
    'useEmojiReactionMutation',
    [],
    { commentId: 7, emojiId: 3, reaction: EmojiReactions.Remove },
    'DELETE v2/community-v2/emojis/reactions/ {"comment_id":7,"emoji_id":3}',
  ],
  [
    'useReportCommentMutation',
    [onResponse],
    { comment: 7, reason: 3, description: 'a' },
    'POST v2/community/comments/report/ {"comment":7,"reason":3,"description":"a"}',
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

  // Clinic and payment
  [
    'useDoctorSearchClickMutation',
    [true],
    { queryId: 'q7', doctorId: 7, position: 1 },
    'POST telehealth/v1/search/click/ {"query_id":"q7","doctor_id":7,"position":1}',
  ],
  [
    'useDoctorNotification',
    [true],
    { doctorId: 7 },
    'POST telehealth/v3/doctors/online-notification-requests/ {"doctor_id":7}',
    DOCTOR_HOOKS,
  ],
  [
    'useDoctorCancelNotification',
    [true],
    7,
    'DELETE telehealth/v3/doctors/7/online-notification-request/',
    DOCTOR_HOOKS,
  ],
  [
    'useCreateReservationMutation',
    [onResponse],
    { categoryId: 3, doctorVisitType: 1, doctorId: 7 },
    'POST telehealth/v2/reservations/ {"category_id":3,"doctor_visit_type":1,"doctor_id":7}',
    ['usePatientReservations', ...DOCTOR_HOOKS],
  ],
  [
    'useTelehealthCheckoutInvoiceMutation',
    [],
    { code: 'r7', discountCode: 'SPRING', paymentParameter: ['gift'], paymentMethodType: 'ipg' },
    'GET telehealth/v2/reservations/r7/invoice?&discount_code=SPRING&gift=true&payment_method=ipg',
  ],
  ['useDownloadChatMutation', [onResponse], 'r7', 'GET telehealth/v1/chat/export-chat/r7/'],
  [
    'useStartChatMutation',
    [onDone],
    'r7',
    'POST telehealth/v1/doctor/reservation/r7/start_chat/',
    VISIT_HOOKS,
  ],
  [
    'useDiscountVerifyTelehealthMutation',
    ['telehealth', 'r7', true],
    'SPRING',
    'POST payment/v1/discount/verify_code/ {"service_name":"telehealth","order_id":"r7","discount_code":"SPRING"}',
  ],
  [
    'useIPGPaymentMutation',
    ['pay/'],
    { orderId: 'r7', type: 'telehealth', origin: 'a', discountCode: 'SPRING', gift: true },
    'POST pay/ {"order_id":"r7","type":"telehealth","origin":"a","discount_code":"SPRING","gift":true}',
    [...WALLET_HOOKS, 'usePatientReservations', 'useTelehealthCheckoutInvoice'],
  ],
  [
    'useECommerceIPGPaymentMutation',
    ['pay/'],
    { checkoutId: 'c7', origin: 'a' },
    'POST pay/ {"checkout_id":"c7","origin":"a"}',
    WALLET_HOOKS,
  ],

  // Shop
  [
    'useCreateAddressMutation',
    [],
    { address: ADDRESS, checkoutId: 'c7' },
    `POST shop/v1/address/create-address/ {${ADDRESS_JSON},"checkout_id":"c7"}`,
    [...ADDRESS_HOOKS, 'useCheckoutShippingQuery'],
  ],
  [
    'useUpdateAddressMutation',
    [],
    { ...ADDRESS, id: 7 },
    `PUT shop/v1/address/7/update/ {${ADDRESS_JSON},"id":7}`,
    [...ADDRESS_HOOKS, 'useAddressDetailQuery'],
  ],
  [
    'useDeleteAddressMutation',
    [onDone],
    { id: 7 },
    'DELETE shop/v1/address/7/delete/',
    [...ADDRESS_HOOKS, 'useAddressDetailQuery'],
  ],
  [
    'useSetAddressMutation',
    [],
    { addressId: 7, checkoutId: 'c7' },
    'POST shop/v1/address/set/ {"address":"7","checkout_id":"c7"}',
  ],
  [
    'useShipmentTimeMutation',
    [onResponse],
    { checkoutId: 'c7', shippingMethodId: 3, startTime: 'a', endTime: 'b' },
    'POST shop/v2/shipment/time-slots/ ' +
      '{"checkout_id":"c7","shipping_method_id":3,"start_time":"a","end_time":"b"}',
  ],
  [
    'useUnsetShipmentTimeMutation',
    [onResponse],
    { checkoutId: 'c7' },
    'PUT shop/v2/shipment/time-slots/ {"checkout_id":"c7"}',
  ],
  [
    'useUpdateShippingMethodSelection',
    [{ onSuccess: onResponse, onError }],
    { shippingMethodId: 3, checkoutId: 'c7' },
    'POST shop/v1/shipment/shipping-method-selection/ {"shipping_method_id":3,"checkout_id":"c7"}',
    ['useCheckoutShippingQuery'],
  ],
  [
    'useCheckoutInvoiceMutation',
    [],
    {
      checkoutId: 'c7',
      page: 'checkout',
      discountCode: 'SPRING',
      paymentParameter: ['gift'],
      paymentMethodType: 'ipg',
    },
    `GET ${INVOICE_PATH}?page=checkout&discount_code=SPRING&gift=true&payment_method=ipg`,
  ],
  ['useCheckoutIdToOrderCodeMutation', [], { checkoutId: 'c7' }, 'GET shop/v1/shipment/c7/order-code/'],
  [
    'useAddReviewMutation',
    [onResponse, onError],
    { orderCode: 'o7', review: { review: 'a', variantId: 'v7', productId: 'p7', rating: 5 } },
    'POST shop/v1/review/orders/o7/reviews/ {"review":"a","variant_id":"v7","product_id":"p7","rating":5}',
    ['useProductReviewsQuery', 'useServerProductReviewsQuery'],
  ],
  [
    'useProductSearchClickMutation',
    [true],
    { queryId: 'q7', productId: 'p7', searchPosition: 1 },
    'POST shop/v1/search/products/click/ {"query_id":"q7","product_id":"p7","search_position":1}',
  ],
  [
    'useAddressFromGeocodingMutation',
    [],
    { lat: '35.7', lng: '51.4' },
    'GET map/v1/reverse/?lat=35.7&lng=51.4',
  ],
  ['useGeocodingFromAddressMutation', [], 'park', 'GET map/v1/geocode/?address=park'],

  // Sellers' panel and support console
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
    [onBody],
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
