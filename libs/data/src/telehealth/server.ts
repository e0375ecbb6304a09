import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { PagedList } from '../query/pages';
import { useServerPrefetchQuery } from '../query/serverPrefetch';
import type { ApiResponse } from '../query/types';
import type { DoctorReview, RecommendedDoctorsLayout } from './doctor';
import type { ItemsSortType } from './enums';
import type { DoctorCategory, DoctorListItem, TelehealthDoctorDetail } from './types';

/** A rendered page shows a list at once, in place of one page after the other. */
const LIMIT = 100;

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
  useDoctors(URLS.TELEHEALTH_DOCTORS_BY_SLUG(slug), enabled, LIMIT);

export const useServerCollectionDoctorsList = (slug: Id, enabled = true) =>
  useDoctors(URLS.TELEHEALTH_COLLECTION_DOCTORS_LIST(slug), enabled);

export const useAllDoctorsServerQuery = (enabled = true) =>
  useDoctors(URLS.TELEHEALTH_DOCTORS_LIST, enabled, LIMIT);

export const useDoctorDetailServerQuery = (
  doctorId: Id,
  onSuccess?: (reply: ApiResponse<TelehealthDoctorDetail>) => void,
) => useServerPrefetchQuery({ queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)], onSuccess });

/** One long page, which is kept apart from the list that the app reads page by page. */
export function useDoctorReviewsServerQuery(doctorId: Id, order: ItemsSortType) {
  const path = URLS.TELEHEALTH_DOCTOR_REVIEWS(doctorId);
  return useServerPrefetchQuery<PagedList<DoctorReview>>({
    queryKey: [path, order, 'one-page'],
    queryFn: () => FetchApi.instance.get(path, { params: { order, limit: LIMIT } }),
  });
}

/** Similar doctors. Without them the page is still worth showing. */
async function readDoctors(address?: string) {
  if (!address) return [];
  const reply = await FetchApi.instance
    .get<Partial<PagedList<DoctorListItem>>>(address)
    .catch(() => undefined);
  return reply?.data?.results ?? [];
}

/** Heads a list of similar doctors, together with them, as the blocks of a page are drawn. */
export function useRecommendedDoctorsLayoutServerQuery(categoryId: Id, doctorId: Id, enabled = true) {
  const path = URLS.RECOMMENDED_DOCTORS_LAYOUT(categoryId, doctorId);
  return useServerPrefetchQuery({
    queryKey: [path, String(categoryId), String(doctorId)],
    async queryFn() {
      const reply = await FetchApi.instance.get<RecommendedDoctorsLayout>(path);
      const items = await readDoctors(reply.data.fetchUrl);
      const block = { id: 0, createdAt: '', isActive: false, rank: 0, layout: 0 };
      return { ...reply, data: { ...reply.data, ...block, items } };
    },
    enabled,
  });
}
