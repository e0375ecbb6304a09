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
    isList: true,
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_DOCTOR_CATEGORIES, { params: { departmentId } }),
    enabled,
    silent,
  });

type TitledList = PagedList<DoctorListItem> & { title?: string };

/** The doctors of a category. */
export function useDoctorsList(categoryId: Id, enabled = true, filters: DoctorFilters = {}) {
  const chosen = toFilterParams(filters);
  return useFetchApiInfiniteQuery<DoctorListItem, TitledList>({
    queryKey: [URLS.TELEHEALTH_DOCTORS_LIST, String(categoryId), chosen],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTORS_LIST, {
        params: { categoryId, ...pageParam, ...chosen },
      }),
    enabled,
  });
}

/** The doctors that the server has put together under a name. */
export function useCollectionDoctorsList(slug: Id, enabled = true, filters: DoctorFilters = {}) {
  const path = URLS.TELEHEALTH_COLLECTION_DOCTORS_LIST(slug);
  const chosen = toFilterParams(filters);
  return useFetchApiInfiniteQuery<DoctorListItem, TitledList>({
    queryKey: [path, chosen],
    queryFn: ({ pageParam }) => FetchApi.instance.get(path, { params: { ...pageParam, ...chosen } }),
    enabled,
  });
}

/** Of a sort, null is a value: the order that holds until she chooses another. */
function readMetadata({ sorts, ...others }: FilterSortMetadata): FilterSortMetadata {
  return {
    ...omitNulls(others),
    sorts: sorts?.map((sort) => ({ ...omitNulls(sort), ...(sort.value === null && { value: null }) })),
  };
}

/** What a list can be filtered and sorted by: that of a category or, without one, of a collection. */
export const useDoctorsMetadata = (categoryId?: Id, collectionSlug?: Id) =>
  useFetchApiQuery<FilterSortMetadata>({
    queryKey: [URLS.TELEHEALTH_DOCTORS_METADATA, categoryId && String(categoryId), collectionSlug],
    queryFn: () =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTORS_METADATA, {
        params: { categoryId, collectionSlug },
        keepNullValues: true,
      }),
    select: readMetadata,
    enabled: Boolean(categoryId || collectionSlug),
  });

export function useInvalidateDoctorList() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_DOCTORS_LIST] }) };
}

type Search = PagedList<DoctorSearchItem> & {
  /** Names this search when a result is pressed. */ queryId?: string;
};

export const useDoctorSearchQuery = (q = '', enabled = true, silent = false) =>
  useFetchApiInfiniteQuery<DoctorSearchItem, Search>({
    queryKey: [URLS.DOCTOR_SEARCH, q],
    queryFn: ({ pageParam }) => FetchApi.instance.get(URLS.DOCTOR_SEARCH, { params: { ...pageParam, q } }),
    enabled,
    silent,
  });

type SearchClick = { queryId: string; doctorId: number; position: number };

/** Tells the search, which learns from it, what was chosen. */
export const useDoctorSearchClickMutation = (silent = true) =>
  useFetchApiMutation({
    mutationFn: (click: SearchClick) => FetchApi.instance.post(URLS.DOCTOR_SEARCH_CLICK, click),
    silent,
  });
