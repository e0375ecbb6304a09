import type { LinkType } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { DoctorVisitType, ItemsSortType } from './enums';
import type { TelehealthDoctorDetail } from './types';

export const useDoctorDetail = (doctorId: Id) =>
  useFetchApiQuery<TelehealthDoctorDetail>({ queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)] });

/** What a patient says about a visit. */
export type DoctorReview = {
  avatar: string;
  comment: string;
  rating: number;
  visitType?: { type: DoctorVisitType };
  createdAt: string;
};

export function useDoctorReviews(doctorId: Id, order: ItemsSortType) {
  const path = URLS.TELEHEALTH_DOCTOR_REVIEWS(doctorId);
  return useFetchApiInfiniteQuery<DoctorReview>({
    queryKey: [path, order],
    queryFn: ({ pageParam }) => FetchApi.instance.get(path, { params: { order, ...pageParam } }),
    // In another order the list would collapse until that has come, and the page would jump.
    keepPreviousData: true,
  });
}

/** Heads a list of similar doctors, which stands at an address of its own. */
export type RecommendedDoctorsLayout = {
  title: string;
  description?: string;
  fetchUrl: string;
  showMoreUrlType?: LinkType;
  showMoreUrlLabel?: string;
};

export const useRecommendedDoctorsLayout = (categoryId: Id, doctorId: Id, enabled = true) =>
  useFetchApiQuery<RecommendedDoctorsLayout>({
    queryKey: [URLS.RECOMMENDED_DOCTORS_LAYOUT(categoryId, doctorId)],
    enabled,
  });

/** Invalidates a doctor. */
export function useRefreshDoctor() {
  const { queryClient } = useQueryClient();
  return (doctorId: Id) =>
    queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)] });
}

export function useInvalidateDoctorDetail(doctorId: Id) {
  const readDoctor = useRefreshDoctor();
  return { invalidate: () => readDoctor(doctorId) };
}

/** Asks for a message when the doctor comes online. It goes on until the doctor's record says so. */
export function useDoctorNotification(silent = true, onSuccess?: () => void) {
  const readDoctor = useRefreshDoctor();
  return useFetchApiMutation({
    mutationFn: (doctor: { doctorId: Id }) =>
      FetchApi.instance.post(URLS.TELEHEALTH_ONLINE_NOTIFICATION, doctor),
    silent,
    onSuccess,
    onSettled: (_reply, _failure, { doctorId }) => readDoctor(doctorId),
  });
}

/** Takes that back. */
export function useDoctorCancelNotification(silent = true, onSuccess?: () => void) {
  const readDoctor = useRefreshDoctor();
  return useFetchApiMutation({
    mutationFn: (doctorId: Id) =>
      FetchApi.instance.delete(URLS.TELEHEALTH_CANCEL_ONLINE_NOTIFICATION(doctorId)),
    silent,
    onSuccess,
    onSettled: (_reply, _failure, doctorId) => readDoctor(doctorId),
  });
}
