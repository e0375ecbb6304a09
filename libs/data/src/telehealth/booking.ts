import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import type { ApiResponse, QueryKey } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useMutationOnFirstMount } from '../query/useMutationOnFirstMount';
import { useRefetchDoctor } from './doctor';

export type ReservationRequest = {
  /** Missing if the user didn't come from a category page. */
  categoryId?: number;
  /** Id of the visit type. */
  doctorVisitType: number;
  /** Only set if the user books on the doctor's page. */
  doctorId?: Id;
};

export type CreatedReservation = {
  code: string;
  /** Only set if the visit is free: it can start without a payment. */
  session?: object;
};

type OnCreated = (response: ApiResponse<CreatedReservation>) => void;

/**
 * Decides whether and when to send a booking, and calls `sendRequest` to send it. For example, it can prevent a second
 * booking of the same visit.
 */
type BookingSender = (
  body: ReservationRequest,
  sendRequest: () => Promise<ApiResponse<CreatedReservation>>,
) => Promise<ApiResponse<CreatedReservation>>;

const sendImmediately: BookingSender = (_body, sendRequest) => sendRequest();

async function createReservation(body: ReservationRequest) {
  const response = await FetchApi.instance.post<CreatedReservation>(URLS.TELEHEALTH_CREATE_RESERVATION, body);
  // Without the code, the visit can't be opened or paid, so a response without it counts as an error.
  return requireField(response, 'code');
}

export function useCreateReservationMutation(
  onSuccess?: OnCreated,
  mutationKey?: QueryKey,
  sendBooking = sendImmediately,
) {
  const refetchDoctor = useRefetchDoctor();
  return useFetchApiMutation({
    mutationKey,
    // Keep the result in the cache: `useCreateReservationOnMount` looks it up when its page mounts again.
    gcTime: mutationKey && Number.POSITIVE_INFINITY,
    mutationFn: (body: ReservationRequest) => sendBooking(body, () => createReservation(body)),
    queriesToRefetch: [[URLS.TELEHEALTH_RESERVATIONS_LIST]],
    onSuccess,
    // If the booking was rejected, the doctor's offer may have changed. The mutation stays loading until the doctor's
    // data has been refetched.
    onSettled: (_response, _error, { doctorId }) =>
      doctorId === undefined ? undefined : refetchDoctor(doctorId),
  });
}

/**
 * Books a visit when a page mounts. `pageKey` identifies the opened page. If that page renders or mounts again, it
 * doesn't book a second time.
 */
export function useCreateReservationOnMount(
  pageKey: string,
  { categoryId, doctorVisitType }: ReservationRequest,
  onSuccess: OnCreated,
  sendBooking?: BookingSender,
) {
  const mutationKey = [
    URLS.TELEHEALTH_CREATE_RESERVATION,
    pageKey,
    String(doctorVisitType),
    String(categoryId),
  ];
  const { mutate } = useCreateReservationMutation(onSuccess, mutationKey, sendBooking);
  return useMutationOnFirstMount(
    mutationKey,
    () => mutate({ ...(categoryId !== undefined && { categoryId }), doctorVisitType }),
    onSuccess,
  );
}
