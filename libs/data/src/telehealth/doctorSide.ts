import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiInfiniteQuery } from '../query/useFetchApiInfiniteQuery';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { setCrashlyticsUser } from '../telemetry';
import type { ItemsSortType, ReservationStatusType } from './enums';
import { type Reservation, VISIT_KEYS, visitKey } from './reservation';

export { useInvalidateReservationDetail as useInvalidateTelehealthReservation } from './reservation';

const PROFILE = [URLS.TELEHEALTH_DOCTOR_PROFILE];

type OnSuccess = (reply: ApiResponse<unknown>) => void;
type DoctorProfile = { accountId: Id; iban?: string };

/** Who is signed in as a doctor. Crash reports speak of her from then on. */
export const useDoctorProfile = (enabled = true, silent = false) =>
  useFetchApiQuery<DoctorProfile>({
    queryKey: PROFILE,
    enabled,
    silent,
    onSuccess: ({ data }) => setCrashlyticsUser({ username: data.accountId }),
  });

export function useInvalidateDoctorProfile() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: PROFILE }) };
}

/** Writes the account that she is paid to into her cached profile. */
export function useUpdateDoctorIban() {
  const { setQueryData } = useQueryClient();
  return {
    callback: (iban: string) =>
      setQueryData<DoctorProfile>(PROFILE, (profile) => {
        profile.iban = iban;
      }),
  };
}

export const useDoctorIbanMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (iban: string) => FetchApi.instance.put(URLS.TELEHEALTH_UPDATE_IBAN, { iban }),
    invalidates: [PROFILE],
    onSuccess,
  });

/** The way in which she can be asked is open or closed from now on. */
export const useDoctorIsOnlineMutation = () =>
  useFetchApiMutation({
    mutationFn: ({ id, isOnline }: { id: Id; isOnline: boolean }) =>
      FetchApi.instance.patch(URLS.TELEHEALTH_IS_ONLINE_DOCTOR(id), { isOnline }),
    invalidates: [PROFILE],
  });

const LIMIT = 50;

/** The visits that she gives, always refetched. Those of another choice stay until the new ones are there. */
export const useDoctorReservations = (
  status: ReservationStatusType,
  sort: ItemsSortType,
  type: string,
  enabled = true,
) =>
  useFetchApiInfiniteQuery<unknown>({
    queryKey: [URLS.TELEHEALTH_DOCTOR_RESERVATIONS, status, sort, type],
    queryFn: ({ pageParam }) =>
      FetchApi.instance.get(URLS.TELEHEALTH_DOCTOR_RESERVATIONS, {
        params: { status, sort, type, ...pageParam, limit: LIMIT },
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

/** A visit as it was last read. Nobody waits here for its session. */
export const useTelehealthReservation = (code: Id) =>
  useFetchApiQuery<Reservation>({
    queryKey: visitKey(code),
    queryFn: () => FetchApi.instance.get(URLS.TELEHEALTH_RESERVATION + path`${code}/`),
  });

export const useEndChatMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (code: Id) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + path`${code}/end_chat/`),
    invalidates: VISIT_KEYS,
    onSuccess,
  });

export const useCancelChatMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: ({ code, reason }: { code: Id; reason: string }) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + path`${code}/cancel_chat/`, {
        cancellationReason: reason,
      }),
    invalidates: VISIT_KEYS,
    onSuccess,
  });

/** Has the clinic call the patient of a visit. */
export const useInitiateCallMutation = (onSuccess?: OnSuccess) =>
  useFetchApiMutation({
    mutationFn: (reservationCode: Id) =>
      FetchApi.instance.post(URLS.TELEHEALTH_CALL_INITIATE, { reservationCode }),
    onSuccess,
  });
