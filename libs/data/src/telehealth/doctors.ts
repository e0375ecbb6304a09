import { FetchApi } from '../client/FetchApi';
import { omitNulls } from '../client/omitNulls';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { type DoctorFilters, toFilterParams } from './toFilterParams';
import type { DoctorCategory, DoctorListItem, DoctorSearchItem, FilterSortMetadata } from './types';

export const useDoctorCategoriesQuery = (departmentId: Id = 0, enabled = true, silent = false) =>
  useFetchApiQuery<DoctorCategory[]>({
    queryKey: [URLS.TELEHEALTH_DOCTOR_CATEGORIES, String(departmentId)],
    requiresList: true,
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_DOCTOR_CATEGORIES, { params: { departmentId } }),
    enabled,
    silent,
  });

type DoctorListResponse = PagedList<DoctorListItem> & { title?: string };

export function useDoctorsList(categoryId: Id, enabled = true, filters: DoctorFilters = {}) {
  const filterParams = toFilterParams(filters);
  return useFetchApiInfiniteQuery<DoctorListItem, DoctorListResponse>({
    queryKey: [URLS.TELEHEALTH_DOCTORS_LIST, String(categoryId), filterParams],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTORS_LIST, {
        params: { categoryId, ...pageParam, ...filterParams },
      }),
    enabled,
  });
}

/** Loads a collection: doctors that the clinic has put together under one title. */
export function useCollectionDoctorsList(slug: Id, enabled = true, filters: DoctorFilters = {}) {
  const path = URLS.TELEHEALTH_COLLECTION_DOCTORS_LIST(slug);
  const filterParams = toFilterParams(filters);
  return useFetchApiInfiniteQuery<DoctorListItem, DoctorListResponse>({
    queryKey: [path, filterParams],
    queryFn: ({ pageParam }) => FetchApi.instance.get(path, { params: { ...pageParam, ...filterParams } }),
    enabled,
  });
}

/** Removes null values, but keeps them in sort options: there, null is the value of the default sort order. */
function removeNulls({ sorts, ...otherFields }: FilterSortMetadata): FilterSortMetadata {
  return {
    ...omitNulls(otherFields),
    sorts: sorts?.map((sort) => ({ ...omitNulls(sort), ...(sort.value === null && { value: null }) })),
  };
}

/** Loads the filters and sort options for the doctors of a category or, if `categoryId` is missing, of a collection. */
export const useDoctorsMetadata = (categoryId?: Id, collectionSlug?: Id) =>
  useFetchApiQuery<FilterSortMetadata>({
    queryKey: [URLS.TELEHEALTH_DOCTORS_METADATA, categoryId && String(categoryId), collectionSlug],
    queryFn: () =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTORS_METADATA, {
        params: { categoryId, collectionSlug },
        keepNullValues: true,
      }),
    select: removeNulls,
    enabled: Boolean(categoryId || collectionSlug),
  });

export function useInvalidateDoctorList() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_DOCTORS_LIST] }) };
}

type DoctorSearchResponse = PagedList<DoctorSearchItem> & {
  /** Id of this search. Sent along when the user opens a result. */
  queryId?: string;
};

export const useDoctorSearchQuery = (searchTerm = '', enabled = true, silent = false) =>
  useFetchApiInfiniteQuery<DoctorSearchItem, DoctorSearchResponse>({
    queryKey: [URLS.DOCTOR_SEARCH, searchTerm],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.DOCTOR_SEARCH, { params: { ...pageParam, q: searchTerm } }),
    enabled,
    silent,
    // While the results of a new search load, the user can still open one of the previous results.
    keepPreviousData: true,
  });

type SearchClick = { queryId: string; doctorId: number; position: number };

/** Reports which result the user has opened. The search service uses this to improve its ranking. */
export const useDoctorSearchClickMutation = (silent = true) =>
  useFetchApiMutation({
    mutationFn: (click: SearchClick) => FetchApi.instance.post(URLS.DOCTOR_SEARCH_CLICK, click),
    silent,
  });
