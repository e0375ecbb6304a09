import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { setCrashlyticsUser } from '../telemetry';
import type { ItemsSortType, ReservationStatusType } from './enums';
import { type Reservation, VISIT_QUERY_KEYS, visitKey } from './reservation';

export { useInvalidateReservationDetail as useInvalidateTelehealthReservation } from './reservation';

const PROFILE_KEY = [URLS.TELEHEALTH_DOCTOR_PROFILE];

type OnSuccess = (response: ApiResponse<unknown>) => void;
type DoctorProfile = { accountId: Id; iban?: string };

/** Loads the signed-in doctor's profile. Crash reports contain the doctor's account id from then on. */
export const useDoctorProfile = (enabled = true, silent = false) =>
  useFetchApiQuery<DoctorProfile>({
    queryKey: PROFILE_KEY,
    enabled,
    silent,
    onSuccess: ({ data }) => setCrashlyticsUser({ username: data.accountId }),
  });

export function useInvalidateDoctorProfile() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: PROFILE_KEY }) };
}

/** The returned `callback` updates the doctor's bank account number (IBAN) in the cached profile. */
export function useUpdateDoctorIban() {
  const { setQueryData } = useQueryClient();
  return {
    callback: (iban: string) =>
      setQueryData<DoctorProfile>(PROFILE_KEY, (profile) => {
        profile.iban = iban;
      }),
  };
}

export const useDoctorIbanMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (iban: string) => FetchApi.instance.put(URLS.TELEHEALTH_UPDATE_IBAN, { iban }),
    queriesToRefetch: [PROFILE_KEY],
    onSuccess,
  });

/** Opens or closes one of the doctor's visit types for new patients. `id` is the id of the visit type. */
export const useDoctorIsOnlineMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ id, isOnline }: { id: Id; isOnline: boolean }) =>
      FetchApi.instance.patch(URLS.TELEHEALTH_IS_ONLINE_DOCTOR(id), { isOnline }),
    queriesToRefetch: [PROFILE_KEY],
  });

const VISITS_PER_PAGE = 50;

/**
 * Loads the doctor's visits (reservations). The previous list stays on the screen while a list with another status or
 * sort order loads.
 */
export const useDoctorReservations = (
  status: ReservationStatusType,
  sort: ItemsSortType,
  visitType: string,
  enabled = true,
) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.TELEHEALTH_DOCTOR_RESERVATIONS, status, sort, visitType],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTOR_RESERVATIONS, {
        params: { status, sort, type: visitType, ...pageParam, limit: VISITS_PER_PAGE },
      }),
    enabled,
    keepPreviousData: true,
    staleTime: 0,
  });

export function useInvalidateDoctorReservations() {
  const { queryClient } = useQueryClient();
  return {
    invalidate: () => queryClient.invalidateQueries({ queryKey: [URLS.TELEHEALTH_DOCTOR_RESERVATIONS] }),
  };
}

/** Loads a visit once. Unlike `useReservationDetail`, this doesn't poll until the visit's chat session is open. */
export const useTelehealthReservation = (visitCode: Id) =>
  useFetchApiQuery<Reservation>({
    queryKey: visitKey(visitCode),
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_RESERVATION + encodeUrl`${visitCode}/`),
  });

export const useEndChatMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (visitCode: Id) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + encodeUrl`${visitCode}/end_chat/`),
    queriesToRefetch: VISIT_QUERY_KEYS,
    onSuccess,
  });

export const useCancelChatMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: ({ code, reason }: { code: Id; reason: string }) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + encodeUrl`${code}/cancel_chat/`, {
        cancellationReason: reason,
      }),
    queriesToRefetch: VISIT_QUERY_KEYS,
    onSuccess,
  });

/** Starts a phone call from the clinic to the visit's patient. */
export const useInitiateCallMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (reservationCode: Id) =>
      FetchApi.instance.post(URLS.TELEHEALTH_CALL_INITIATE, { reservationCode }),
    onSuccess,
  });
