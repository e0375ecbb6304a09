import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { parseBody } from '../client/keyCase';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';
import { TRANSACTIONS_KEY } from './wallets';

type JsonObject = Record<string, unknown>;

/** First part of the key of every doctor list. Invalidate it to refetch all of them. */
const DOCTOR_LISTS_KEY = ['console-doctors', URLS.CONSOLE_DOCTORS];

/**
 * Loads the clinic's doctors for the support team's console. Always refetched when a screen opens. If `silent` is true,
 * errors show no toast.
 */
export function useConsoleDoctorsQuery(
  enabled = true,
  silent = false,
  filters: JsonObject = {},
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const filterParams = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...DOCTOR_LISTS_KEY, filterParams, pageSize],
    queryFn: () =>
      FetchApi.instance.get(URLS.CONSOLE_DOCTORS, { params: { ...filterParams, limit: pageSize } }),
    enabled,
    silent,
    staleTime: 0,
  });
}

/** Refetches only lists that were loaded with the default page size. The `{}` in the key matches any filters. */
export function useInvalidateDoctors() {
  const { queryClient } = useQueryClient();
  const queryKey = [...DOCTOR_LISTS_KEY, {}, PAGE_SIZE_CONSOLE];
  return { invalidate: () => queryClient.invalidateQueries({ queryKey }) };
}

const doctorKey = (doctorId: Id) => [URLS.CONSOLE_DOCTOR, String(doctorId)];

export const useConsoleDoctorQuery = (enabled = true, silent = false, doctorId: Id) =>
  useFetchApiQuery<unknown>({
    queryKey: doctorKey(doctorId),
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_DOCTOR + encodeUrl`${doctorId}/`),
    enabled,
    silent,
  });

export function useInvalidateDoctor(doctorId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: doctorKey(doctorId) }) };
}

type OnSuccess = (response: ApiResponse<unknown>) => void;

const useDoctorMutation = (url: string, onSuccess?: OnSuccess, silent = false) =>
  useFetchApiMutation({
    mutationFn: (doctor: JsonObject) => FetchApi.instance.post(url, doctor),
    queriesToRefetch: [DOCTOR_LISTS_KEY, [URLS.CONSOLE_DOCTOR]],
    silent,
    onSuccess,
  });

export const useConsoleOnlineDoctorMutation = (onSuccess?: OnSuccess, silent = false) =>
  useDoctorMutation(URLS.CONSOLE_DOCTOR_ONLINE, onSuccess, silent);

export const useConsoleOfflineDoctorMutation = (onSuccess?: OnSuccess, silent = false) =>
  useDoctorMutation(URLS.CONSOLE_DOCTOR_OFFLINE, onSuccess, silent);

/** A successful response is a file, so its bytes stay unchanged. An error response is JSON, even for this request. */
const parseFileResponse = (bytes: ArrayBuffer, _headers: unknown, status = 200) =>
  status < 400 ? bytes : parseBody(new TextDecoder().decode(bytes));

/** Pays out the earnings of several doctors. The response is a file that lists the payouts. */
export const useConsoleDoctorBulkWithdrawMutation = (
  onSuccess?: (response: ApiResponse<ArrayBuffer>) => void,
) =>
  useFetchApiMutation({
    mutationFn: (withdrawal: JsonObject) =>
      FetchApi.instance.post<ArrayBuffer>(URLS.CONSOLE_BULK_WITHDRAW, withdrawal, {
        responseType: 'arraybuffer',
        transformResponse: parseFileResponse,
      }),
    queriesToRefetch: [TRANSACTIONS_KEY],
    onSuccess,
  });
