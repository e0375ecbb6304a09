import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { ReservationStatusType, SessionStatus } from './enums';

/** A visit in the list of the user's visits. */
export type PatientReservation = {
  /** Identifies the visit. */
  code: string;
  /** Missing until the visit's chat is open. */
  sessionStatus?: SessionStatus;
  /** Id of the chat on the chat server. */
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

const VISITS_PER_PAGE = 50;

/**
 * Loads the user's visits (reservations), newest first. The previous list stays on the screen while a list with another
 * status loads.
 */
export const usePatientReservations = (status: ReservationStatusType, enabled = true) =>
  useFetchApiInfiniteQuery<PatientReservation>({
    queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST, status],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_RESERVATIONS_LIST, {
        params: { ...pageParam, limit: VISITS_PER_PAGE, status },
      }),
    enabled,
    keepPreviousData: true,
    staleTime: 0,
  });

/** Refetches the user's lists of visits, regardless of their status. */
export function useInvalidatePatientReservations() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_RESERVATIONS_LIST] }),
  };
}
