import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { ReservationStatusType, SessionStatus } from './enums';

/** A visit of hers in the list of all. */
export type PatientReservation = {
  code: string;
  /** Absent until the visit can be talked about. */
  sessionStatus?: SessionStatus;
  channelId?: string;
  paymentSuccessDate: string;
  doctorProfilePicture?: string;
  doctorFirstName: string;
  doctorLastName: string;
  degree: string;
  type?: {
    title: string;
    /** In minutes. */
    duration?: number;
    shouldShowDuration?: boolean;
    color?: string;
    icon?: string;
  };
};

const LIMIT = 50;

/** Her visits, the newest first, always refetched. Those of another state stay until the new ones are there. */
export const usePatientReservations = (status: ReservationStatusType, enabled = true) =>
  useFetchApiInfiniteQuery<PatientReservation>({
    queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST, status],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_RESERVATIONS_LIST, {
        params: { ...pageParam, limit: LIMIT, status },
      }),
    enabled,
    keepPreviousData: true,
    staleTime: 0,
  });

/** Her own visits, whatever their state. */
export function useInvalidatePatientReservations() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST] }),
  };
}
