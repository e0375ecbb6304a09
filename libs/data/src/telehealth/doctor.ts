import type { LinkType } from '@mirvela/core';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { DoctorVisitType, ItemsSortType } from './enums';
import type { TelehealthDoctorDetail } from './types';

export const useDoctorDetail = (
  doctorId: Id,
  onSuccess?: (response: ApiResponse<TelehealthDoctorDetail>) => void,
) =>
  useFetchApiQuery<TelehealthDoctorDetail>({
    queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)],
    onSuccess,
  });

export type DoctorReview = {
  avatar: string;
  comment: string;
  rating: number;
  visitType?: { type: DoctorVisitType };
  createdAt: string;
};

export function useDoctorReviews(doctorId: Id, sortOrder: ItemsSortType) {
  const path = URLS.TELEHEALTH_DOCTOR_REVIEWS(doctorId);
  return useFetchApiInfiniteQuery<DoctorReview>({
    queryKey: [path, sortOrder],
    queryFn: ({ pageParam }) => FetchApi.instance.get(path, { params: { order: sortOrder, ...pageParam } }),
    // Without this, the list would be empty while it loads in another sort order, and the page would jump.
    keepPreviousData: true,
  });
}

/** Title and links of a list of similar doctors. The doctors themselves are loaded from `fetchUrl`. */
export type SimilarDoctorsSection = {
  title: string;
  description?: string;
  fetchUrl: string;
  showMoreUrlType?: LinkType;
  showMoreUrlLabel?: string;
};

export const useRecommendedDoctorsLayout = (categoryId: Id, doctorId: Id, enabled = true) =>
  useFetchApiQuery<SimilarDoctorsSection>({
    queryKey: [URLS.RECOMMENDED_DOCTORS_LAYOUT(categoryId, doctorId)],
    enabled,
  });

export function useRefetchDoctor() {
  const { queryClient } = useQueryClient();
  return (doctorId: Id) =>
    queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_DOCTOR_DETAIL(doctorId)] });
}

export function useInvalidateDoctorDetail(doctorId: Id) {
  const refetchDoctor = useRefetchDoctor();
  return { invalidate: () => refetchDoctor(doctorId) };
}

/**
 * Subscribes the user to a notification that the doctor is online. Stays loading until the doctor's details are
 * refetched, so that the button doesn't show its old state in between.
 */
export function useDoctorNotification(silent = true, onSuccess?: () => void) {
  const refetchDoctor = useRefetchDoctor();
  return useFetchApiMutation({
    mutationFn: (doctor: { doctorId: Id }) =>
      FetchApi.instance.post(URLS.TELEHEALTH_ONLINE_NOTIFICATION, doctor),
    silent,
    onSuccess,
    onSettled: (_response, _error, { doctorId }) => refetchDoctor(doctorId),
  });
}

/** Cancels the notification that `useDoctorNotification` has requested. */
export function useDoctorCancelNotification(silent = true, onSuccess?: () => void) {
  const refetchDoctor = useRefetchDoctor();
  return useFetchApiMutation({
    mutationFn: (doctorId: Id) =>
      FetchApi.instance.delete(URLS.TELEHEALTH_CANCEL_ONLINE_NOTIFICATION(doctorId)),
    silent,
    onSuccess,
    onSettled: (_response, _error, doctorId) => refetchDoctor(doctorId),
  });
}
