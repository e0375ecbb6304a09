import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { Reply } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';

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

export const useCreateReservationMutation = (onSuccess?: (reply: Reply<CreatedReservation>) => void) =>
  useFetchApiMutation({
    mutationFn: (body: ReservationBody) =>
      FetchApi.instance.post<CreatedReservation>(URLS.TELEHEALTH_CREATE_RESERVATION, body),
    changes: [[URLS.TELEHEALTH_RESERVATIONS_LIST]],
    onSuccess,
  });
