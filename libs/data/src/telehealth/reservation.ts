import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import type { SessionStatus } from './enums';

export type Reservation = {
  code: string;
  /** Absent until the visit can be talked about. */
  session?: { channelId: string; status: SessionStatus };
  doctor: { firstName: string; lastName: string; departmentName?: string };
  waistUpProfilePicture?: string;
  type: { title: string /** In minutes. */; durationSla?: number; shouldShowDuration?: boolean };
  /** A file of the chat server: the rules, spoken. */
  rulesVoiceId?: string;
  /** Until when the doctor should answer. */
  slaDeadline?: string;
  /** What the patient is asked to fill in and send. */
  medicalFileTemplate?: string;
  createdAt: string;
  surveySlug?: string;
  supportContact?: string;
};

/** Begins the keys of all visits. */
export const VISIT_KEY = [URLS.TELEHEALTH_RESERVATION];

export const visitKey = (code: Id) => [...VISIT_KEY, String(code)];

/** How often a visit is asked for whose session hasn't been opened yet. */
const POLLING = 1000;

/** A paid visit, always refetched, and over and over until its session is open. */
export const useReservationDetail = (code: Id, enabled = true) =>
  useFetchApiQuery<Reservation>({
    queryKey: visitKey(code),
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_RESERVATION + path`${code}/`),
    enabled,
    staleTime: 0,
    refetchInterval: ({ state: { data } }: { state: { data?: ApiResponse<Reservation> } }) =>
      data?.data && !data.data.session ? POLLING : false,
  });

export function useInvalidateReservationDetail(code: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: visitKey(code) }) };
}

const LISTS = [
  URLS.TELEHEALTH_DOCTOR_RESERVATIONS,
  URLS.TELEHEALTH_RESERVATIONS_LIST,
  URLS.TELEHEALTH_DOCTORS_LIST,
];

/** Every visit, and all lists that its progress may change. */
export const VISIT_KEYS = [VISIT_KEY, ...LISTS.map((list) => [list])];

/** Every list that a visit's progress may change: her visits, a doctor's, and who of the doctors is free. */
export function useInvalidateReservations() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => Promise.all(LISTS.map((list) => queryClient.invalidateQueries({ queryKey: [list] }))),
  };
}
