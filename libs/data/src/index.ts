export * from './account/experiments';
export * from './account/featureFlags';
export * from './account/onboarding';
export * from './account/profile';
export * from './account/session';
export * from './account/signIn';
export * from './account/types';
export * from './client/constants';
export {
  FetchApi,
  FetchApiClass,
  type FetchApiOptions,
  type FetchApiRequestOptions,
} from './client/FetchApi';
export { URLS } from './client/urls';
export { path } from './client/urls/path';
export * from './content/stories';
export * from './cycle/analysis';
export * from './cycle/aroundHome';
export * from './cycle/home';
export { homeAsOf } from './cycle/overdue';
export * from './cycle/symptoms';
export * from './cycle/types';
export * from './enums/community';
export * from './enums/console';
export * from './enums/cycle';
export * from './enums/featureFlags';
export * from './enums/guided';
export * from './enums/notifications';
export * from './enums/partner';
export * from './enums/seller';
export * from './enums/shop';
export * from './enums/telehealth';
export type { ValueOf } from './enums/valueOf';
export { FetchApiError, getErrorMessage, type ParsedError } from './errors/errors';
export * from './generic';
export type { PagedList, PageParam } from './query/pages';
export { QueryClientProvider, useDefaultQueryClient } from './query/QueryClientProvider';
export { useFetchApiStatus } from './query/status';
export type { QueryKey, Reply } from './query/types';
export { useFetchApiInfiniteQuery } from './query/useFetchApiInfiniteQuery';
export { useFetchApiMutation } from './query/useFetchApiMutation';
export { useFetchApiQuery } from './query/useFetchApiQuery';
export { useQueryClient } from './query/useQueryClient';
export { onSessionElsewhere } from './store/otherTabs';
export { StateManagementProvider } from './store/StateManagementProvider';
export { sessionOptions } from './store/session';
export * from './store/slices';
export * from './store/store';
export * from './telehealth/reservation';
