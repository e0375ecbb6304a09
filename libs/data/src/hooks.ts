// Hooks for the programs that share this library, such as the support console. The app itself imports each file
// directly, so that a screen loads only the code that it needs.

export { useExperiment, useUserExperiments } from './account/experiments';
export { useFeatureFlag } from './account/featureFlags';
export { useJoinAnswerOnboardingQuestions, useOnboardingQuestions } from './account/onboarding';
export {
  useFeatureFlagQuery,
  useInvalidateProfile,
  useMetadataQuery,
  useProfileQuery,
  useUpdateProfileMutation,
} from './account/profile';
export { useLogoutMutation, useTempTokenAuthenticateMutation, useUpdateFCMMutation } from './account/session';
export { useAuthenticateFieldMutation, useAuthenticateMutation, useVerifyMutation } from './account/signIn';
export { useAccount } from './account/useAccount';
export {
  useArticleCategories,
  useArticleDetails,
  useArticles,
  useArticlesSeenMutation,
} from './articles/articles';
export {
  useOptimisticBookmarkMutation,
  useOptimisticVoteMutation,
  useUpdateBookmarkArticle,
  useUpdateVote,
  useUpdateVotePercent,
} from './articles/bookmarksAndVotes';
export {
  useAddCommentMutation,
  useArticleComments,
  useArticleCommentsReportUpdate,
  useOptimisticCommentReportMutation,
} from './articles/comments';
export * from './articles/hooksForOtherPrograms';
export { useRelatedInsights } from './articles/suggested';
export {
  useAssistFlowAnswerMutation,
  useAssistFlowRatingSessionMutation,
  useAssistFlowRestartSessionMutation,
  useAssistFlowSessionsQuery,
  useInvalidateAssistFlowSessions,
  useSetAssistFlowSessionQuery,
} from './assistant/assistant';
export {
  useCommunityQuestionCommentList,
  useCommunityThread,
  useCommunityThreadList,
  useCreateCommentMutation,
  useUpdateQuestionComments,
  useUpdateThreadComments,
} from './community/comments';
export {
  useAddAnswerMutation,
  useAnswerCountQuery,
  useDoctorFAQs,
  useDoctorPerformanceReport,
  useInvalidateQuestion,
  useQuestionsQuery,
  useRemoveQuestion,
  useSkipQuestion,
  useSkipQuestionReasons,
  useTopicsQuery,
  useUpdateAnswerCount,
} from './community/doctorSide';
export * from './community/hooksForOtherPrograms';
export {
  useCommunityAdBanner,
  useCommunityBanner,
  useCommunityCategory,
  useCommunityCollection,
  useCommunityLayout,
} from './community/layouts';
export {
  useCommunityCollectionList,
  useCommunityFaq,
  useCommunityQuestionDetail,
  useCommunityQuestionList,
  useSearchCommunity,
} from './community/questions';
export { useCommunityEmojis, useToggleReaction } from './community/reactions';
export { useReportCommentMutation, useReportReasonsQuery } from './community/reports';
export {
  useServerCommunityEmojis,
  useServerCommunityHome,
  useServerCommunityQuestionComment,
  useServerCommunityQuestionDetail,
} from './community/server';
export { useIncrementCommentCount } from './community/useIncrementCommentCount';
export { useConsoleAuthenticateMutation, useConsoleProfileQuery } from './console/account';
export {
  useConsoleDoctorBulkWithdrawMutation,
  useConsoleDoctorQuery,
  useConsoleDoctorsQuery,
  useConsoleOfflineDoctorMutation,
  useConsoleOnlineDoctorMutation,
  useInvalidateDoctor,
  useInvalidateDoctors,
} from './console/doctors';
export {
  useConsoleActionQuery,
  useConsoleDepartmentQuery,
  useConsoleOrderActionMutation,
  useConsoleOrderQuery,
  useConsoleOrdersQuery,
  useConsoleVisitTypesQuery,
  useInvalidateOrder,
  useInvalidateOrders,
} from './console/orders';
export {
  useConsoleSendSmsMutation,
  useConsoleSmsTemplatesQuery,
  useConsoleUserQuery,
  useConsoleUsersQuery,
  useInvalidateUser,
} from './console/users';
export {
  useConsoleTransactionsQuery,
  useConsoleWithdrawMutation,
  useInvalidateTransactions,
} from './console/wallets';
export { useAnalysisPDFMutation, useAnalysisQuery, useInvalidateAnalysis } from './cycle/analysis';
export {
  useCalendarSymptoms,
  useEditCalendarMutation,
  useEditLatestSymptomSettingMutation,
  useEditLatestSymptomsMutation,
  useHomeQuery,
  useInvalidateHome,
  usePregnantMutation,
} from './cycle/home';
export * from './cycle/hooksForOtherPrograms';
export { useCycleData } from './cycle/useCycleData';
export { useNavigationBadgeQuery } from './frame/badges';
export { useAdBannerQuery, useHeaderBannerQuery } from './frame/banners';
export {
  useInvalidateLayoutBlockQuery,
  useInvalidateLayoutQuery,
  useLayoutBlockQuery,
  useLayoutQuery,
} from './layouts/layouts';
export { buildLayoutUrl, useServerLayout, useServerLayoutFor } from './layouts/server';
export { useNotificationClickMutation, useNotifications } from './notifications/notifications';
export { useSetUnreadNotifications, useUnreadNotifications } from './notifications/unread';
export {
  useAcceptPartnerAppInvitationMutation,
  useDeletePartnerAppConnectionMutation,
  useInvalidatePartnerAppConnections,
  useInvalidatePartnerAppCycleData,
  usePartnerAppConnections,
  usePartnerAppCycleData,
  useUpdatePartnerAppConnectionGivenNameMutation,
  useValidatePartnerAppInvitation,
} from './partner/companion';
export {
  useAddPartnerMutation,
  useCreatePartnerInvitationMutation,
  useDeletePartnerMutation,
  useInvalidatePartner,
  useInvalidatePartnerConnections,
  useInvalidatePartnerInvitations,
  usePartner,
  usePartnerConnections,
  usePartnerInvitations,
  useResendOtpMutation,
} from './partner/partner';
export {
  usePartnerAuthenticateMutation,
  usePartnerLogoutMutation,
  usePartnerVerifyMutation,
} from './partner/signIn';
export { useDiscountVerifyTelehealthMutation } from './payment/discount';
export * from './payment/hooksForOtherPrograms';
export { usePaymentMethodsForInvoice } from './payment/methods';
export { useECommerceIPGPaymentMutation, useIPGPaymentMutation } from './payment/pay';
export { usePaymentWallet, usePaymentWallets, useTransactions } from './payment/wallets';
export { useGetFileQuery } from './query/useGetFileQuery';
export * from './reminders/hooksForOtherPrograms';
export {
  useAddReminderMutation,
  useDeleteReminderMutation,
  useEditLatestReminderMutation,
  useInvalidateReminders,
  usePendingReminders,
  useReminder,
  useReminderDetails,
  useUpdateDeleteReminder,
} from './reminders/reminders';
export {
  useAddressDetailQuery,
  useAddressListQuery,
  useDeleteAddressMutation,
  useEditLatestAddressMutation,
  useInvalidateAddressDetail,
  useInvalidateAddressList,
  useInvalidateLatestAddress,
  useLatestAddressQuery,
  useSetAddressMutation,
} from './shop/addresses';
export { useNestedProductCategoriesQuery } from './shop/categories';
export {
  useCheckoutShippingQuery,
  useInvalidateCheckoutShipping,
  useShipmentTimeListQuery,
  useShipmentTimeMutation,
  useUnsetShipmentTimeMutation,
  useUpdateCachedShipping,
  useUpdateCheckoutShipping,
  useUpdateShippingMethodSelection,
} from './shop/delivery';
export {
  useAddressFromGeocodingMutation,
  useAddressFromGeocodingQuery,
  useGeocodingFromAddressMutation,
  useGeocodingFromAddressQuery,
  useGeocodingListFromAddressQuery,
} from './shop/geocoding';
export * from './shop/hooksForOtherPrograms';
export { useCheckoutInvoice, useResetInvoices } from './shop/invoice';
export { useCreateAddressMutation } from './shop/newAddress';
export { useCheckoutIdToOrderCodeMutation } from './shop/orderCode';
export { useAddReviewMutation } from './shop/orderReviews';
export { useProductReviewsQuery } from './shop/reviews';
export {
  useActiveSearchBanners,
  usePopularSearches,
  useProductSearchClickMutation,
  useProductSearchQuery,
  useSearchFacets,
  useUserRecentSearches,
} from './shop/search';
export {
  useInvalidateSellerOrderDetail,
  useInvalidateSellerOrders,
  useSellerOrderDetailQuery,
  useSellerOrderPickedUpActionMutation,
  useSellerOrdersQuery,
  useSellerOrderUpdateMutation,
} from './shop/sellerOrders';
export {
  useServerActiveSearchBanners,
  useServerPopularSearches,
  useServerProductReviewsQuery,
  useServerProductSearchQuery,
  useServerSearchFacets,
  useServerShippingMethodMetadataQuery,
} from './shop/server';
export { useShippingMethodMetadataQuery } from './shop/shippingMethods';
export { useCheckoutInvoiceMutation, useDiscountUserVouchersECommerce } from './shop/vouchers';
export {
  useInvalidateStories,
  useSeenStory,
  useStories,
  useStoryLinkClickMutation,
  useStorySeenMutation,
} from './stories/stories';
export { useFaqsPerCategory, useSendFeedbackMutation } from './support/support';
export { useNextQuestionSurvey, useStartSurvey, useSurveyThankYouData } from './survey/survey';
export { useCreateReservationMutation, useCreateReservationOnMount } from './telehealth/booking';
export { useDownloadChatMutation, useStartChatMutation } from './telehealth/chat';
export {
  useDiscountUserVouchersTelehealth,
  useTelehealthCheckoutInvoice,
  useTelehealthCheckoutInvoiceMutation,
  useTelehealthReservationDetail,
} from './telehealth/checkout';
export {
  useDoctorCancelNotification,
  useDoctorDetail,
  useDoctorNotification,
  useDoctorReviews,
  useInvalidateDoctorDetail,
  useRecommendedDoctorsLayout,
  useRefetchDoctor,
} from './telehealth/doctor';
export {
  useCancelChatMutation,
  useDoctorIbanMutation,
  useDoctorIsOnlineMutation,
  useDoctorProfile,
  useDoctorReservations,
  useEndChatMutation,
  useInitiateCallMutation,
  useInvalidateDoctorProfile,
  useInvalidateDoctorReservations,
  useInvalidateTelehealthReservation,
  useTelehealthReservation,
  useUpdateDoctorIban,
} from './telehealth/doctorSide';
export {
  useCollectionDoctorsList,
  useDoctorCategoriesQuery,
  useDoctorSearchClickMutation,
  useDoctorSearchQuery,
  useDoctorsList,
  useDoctorsMetadata,
  useInvalidateDoctorList,
} from './telehealth/doctors';
export { useFilterSortSearch } from './telehealth/filterOptions';
export {
  useInvalidateReservationDetail,
  useInvalidateReservations,
  useReservationDetail,
} from './telehealth/reservation';
export {
  useAllDoctorsServerQuery,
  useDoctorCategoriesServerQuery,
  useDoctorDetailServerQuery,
  useDoctorReviewsServerQuery,
  useDoctorsServerQuery,
  useRecommendedDoctorsLayoutServerQuery,
  useServerCollectionDoctorsList,
} from './telehealth/server';
export { useInvalidatePatientReservations, usePatientReservations } from './telehealth/visits';
export { useVersionUpdateQuery } from './version/version';
