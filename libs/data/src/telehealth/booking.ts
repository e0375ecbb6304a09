import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { requireField } from '../errors/requireField';
import type { ApiResponse, QueryKey } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useMutationOnMount } from '../query/useMutationOnMount';
import { useRefreshDoctor } from './doctor';

export type ReservationBody = {
  /** Absent for who comes from no category. */
  categoryId?: number;
  doctorVisitType: number;
  /** Only from a doctor's page. */
  doctorId?: Id;
};

export type CreatedReservation = {
  code: string;
  /** The visit can begin: there is nothing to pay. */
  session?: object;
};

type OnCreated = (reply: ApiResponse<CreatedReservation>) => void;

/** Decides whether a booking goes out. */
type Send = (
  body: ReservationBody,
  post: () => Promise<ApiResponse<CreatedReservation>>,
) => Promise<ApiResponse<CreatedReservation>>;

const sendAtOnce: Send = (_body, post) => post();

async function create(body: ReservationBody) {
  const reply = await FetchApi.instance.post<CreatedReservation>(URLS.TELEHEALTH_CREATE_RESERVATION, body);
  // Without its code nobody can pay for it or open it.
  return requireField(reply, 'code');
}

export function useCreateReservationMutation(
  onSuccess?: OnCreated,
  mutationKey?: QueryKey,
  send = sendAtOnce,
) {
  const readDoctor = useRefreshDoctor();
  return useFetchApiMutation({
    mutationKey,
    // What a page may ask for later is kept.
    gcTime: mutationKey && Number.POSITIVE_INFINITY,
    mutationFn: (body: ReservationBody) => send(body, () => create(body)),
    invalidates: [[URLS.TELEHEALTH_RESERVATIONS_LIST]],
    onSuccess,
    // A refusal means that the doctor's page offers what has changed. It goes on until that is known.
    onSettled: (_reply, _failure, { doctorId }) =>
      doctorId === undefined ? undefined : readDoctor(doctorId),
  });
}

/** Books as soon as a page opens, and once for each opening, however often the page is drawn or mounted. */
export function useCreateReservationOnMount(
  opening: string,
  { categoryId, doctorVisitType }: ReservationBody,
  onSuccess: OnCreated,
  send?: Send,
) {
  const mutationKey = [
    URLS.TELEHEALTH_CREATE_RESERVATION,
    opening,
    String(doctorVisitType),
    String(categoryId),
  ];
  const { mutate } = useCreateReservationMutation(onSuccess, mutationKey, send);
  return useMutationOnMount(
    mutationKey,
    () => mutate({ ...(categoryId !== undefined && { categoryId }), doctorVisitType }),
    onSuccess,
  );
}
