import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { SessionStatus } from './enums';

/** A paid visit. */
export type Reservation = {
  /** Identifies the visit. */
  code: string;
  /** The chat of the visit. Missing until it is open. */
  session?: { channelId: string; status: SessionStatus };
  doctor: { firstName: string; lastName: string; departmentName?: string };
  /** URL of the doctor's photo. */
  waistUpProfilePicture?: string;
  type: {
    title: string;
    /** Promised duration of the visit, in minutes. */
    durationSla?: number;
    shouldShowDuration?: boolean;
  };
  /** Id of an audio file on the chat server, which reads out the rules of the chat. */
  rulesVoiceId?: string;
  /** Time by which the doctor should reply. */
  slaDeadline?: string;
  /** A form that the patient should fill in and send back in the chat. */
  medicalFileTemplate?: string;
  createdAt: string;
  surveySlug?: string;
  supportContact?: string;
};

/** First part of the key of every visit. Invalidate it to refetch all of them. */
export const VISIT_KEY_PREFIX = [URLS.TELEHEALTH_RESERVATION];

export const visitKey = (visitCode: Id) => [...VISIT_KEY_PREFIX, String(visitCode)];

/** Milliseconds between two fetches while the visit's chat isn't open yet. */
const POLLING_INTERVAL_MS = 1000;

/** Loads a paid visit. Polls until its chat session is open, which can take a moment after the payment. */
export const useReservationDetail = (visitCode: Id, enabled = true) =>
  useFetchApiQuery<Reservation>({
    queryKey: visitKey(visitCode),
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_RESERVATION + encodeUrl`${visitCode}/`),
    enabled,
    staleTime: 0,
    refetchInterval: ({ state: { data } }: { state: { data?: ApiResponse<Reservation> } }) =>
      data?.data && !data.data.session ? POLLING_INTERVAL_MS : false,
  });

export function useInvalidateReservationDetail(visitCode: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: visitKey(visitCode) }) };
}

const VISIT_RELATED_LIST_URLS = [
  URLS.TELEHEALTH_DOCTOR_RESERVATIONS,
  URLS.TELEHEALTH_RESERVATIONS_LIST,
  URLS.TELEHEALTH_DOCTORS_LIST,
];

/** Keys of all queries that change when a visit starts or ends. */
export const VISIT_QUERY_KEYS = [VISIT_KEY_PREFIX, ...VISIT_RELATED_LIST_URLS.map((listUrl) => [listUrl])];

/**
 * Refetches all lists that change when a visit starts or ends: the patient's visits, the doctor's visits, and the
 * doctors with their availability.
 */
export function useInvalidateReservations() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () =>
      Promise.all(
        VISIT_RELATED_LIST_URLS.map((listUrl) => queryClient.invalidateQueries({ queryKey: [listUrl] })),
      ),
  };
}
