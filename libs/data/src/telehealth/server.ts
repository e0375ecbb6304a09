import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import type { ApiResponse } from '../query/types';
import type { DoctorReview, SimilarDoctorsSection } from './doctor';
import type { ItemsSortType } from './enums';
import type { DoctorCategory, DoctorListItem, TelehealthDoctorDetail } from './types';

/** Server-rendered pages show the whole list at once, so they request up to 100 items. */
const MAX_ITEMS = 100;

export function useDoctorCategoriesServerQuery(slug: Id) {
  const path = URLS.TELEHEALTH_CATEGORIES_BY_SLUG(slug);
  return useServerPrefetchQuery<DoctorCategory[]>({ queryKey: [path, String(slug)] });
}

const useDoctors = (path: string, enabled: boolean, limit?: number) =>
  useServerPrefetchQuery<PagedList<DoctorListItem>>({
    queryKey: [path],
    queryFn: () => FetchApi.instance.get(path, { params: { limit } }),
    enabled,
  });

export const useDoctorsServerQuery = (slug: Id, enabled = true) =>
  useDoctors(URLS.TELEHEALTH_DOCTORS_BY_SLUG(slug), enabled, MAX_ITEMS);

export const useServerCollectionDoctorsList = (slug: Id, enabled = true) =>
  useDoctors(URLS.TELEHEALTH_COLLECTION_DOCTORS_LIST(slug), enabled);

export const useAllDoctorsServerQuery = (enabled = true) =>
  useDoctors(URLS.TELEHEALTH_DOCTORS_LIST, enabled, MAX_ITEMS);

export const useDoctorDetailServerQuery = (
  doctorId: Id,
  onSuccess?: (response: ApiResponse<TelehealthDoctorDetail>) => void,
) => useServerPrefetchQuery({ queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)], onSuccess });

/**
 * For pages that are rendered on a web server: loads up to 100 reviews at once. "one-page" in the key separates this
 * cache entry from that of `useDoctorReviews`, which is loaded page by page and has another format.
 */
export function useDoctorReviewsServerQuery(doctorId: Id, sortOrder: ItemsSortType) {
  const path = URLS.TELEHEALTH_DOCTOR_REVIEWS(doctorId);
  return useServerPrefetchQuery<PagedList<DoctorReview>>({
    queryKey: [path, sortOrder, 'one-page'],
    queryFn: () => FetchApi.instance.get(path, { params: { order: sortOrder, limit: MAX_ITEMS } }),
  });
}

/** Loads similar doctors. Returns an empty list after an error, because the rest of the page is still useful. */
async function fetchSimilarDoctors(url?: string) {
  if (!url) return [];
  const response = await FetchApi.instance
    .get<Partial<PagedList<DoctorListItem>>>(url)
    .catch(() => undefined);
  return response?.data?.results ?? [];
}

/** Loads a list of similar doctors with its title, in the format of a page section. */
export function useRecommendedDoctorsLayoutServerQuery(categoryId: Id, doctorId: Id, enabled = true) {
  const path = URLS.RECOMMENDED_DOCTORS_LAYOUT(categoryId, doctorId);
  return useServerPrefetchQuery({
    queryKey: [path, String(categoryId), String(doctorId)],
    async queryFn() {
      const response = await FetchApi.instance.get<SimilarDoctorsSection>(path);
      const items = await fetchSimilarDoctors(response.data.fetchUrl);
      const sectionFields = { id: 0, createdAt: '', isActive: false, rank: 0, layout: 0 };
      return { ...response, data: { ...response.data, ...sectionFields, items } };
    },
    enabled,
  });
}
