import { PAGE_SIZE_CONSOLE } from '../client/constants';
import { FetchApi } from '../client/FetchApi';
import { parseBody } from '../client/keyCase';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { toFilterParams } from '../telehealth/toFilterParams';
import { TRANSACTIONS_KEY } from './wallets';

type Fields = Record<string, unknown>;

/** Opens the keys of all lists. */
const LISTS = ['console-doctors', URLS.CONSOLE_DOCTORS];

/** The clinic's doctors as the support team sees them, always refetched. */
export function useConsoleDoctorsQuery(
  enabled = true,
  silent = false,
  filters: Fields = {},
  pageSize = PAGE_SIZE_CONSOLE,
) {
  const chosen = toFilterParams(filters);
  return useFetchApiQuery<unknown>({
    queryKey: [...LISTS, chosen, pageSize],
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_DOCTORS, { params: { ...chosen, limit: pageSize } }),
    enabled,
    silent,
    staleTime: 0,
  });
}

/** Reaches the lists of the usual size, whatever their filters. */
export function useInvalidateDoctors() {
  const { queryClient } = useQueryClient();
  const queryKey = [...LISTS, {}, PAGE_SIZE_CONSOLE];
  return { invalidate: () => queryClient.invalidateQueries({ queryKey }) };
}

const doctorKey = (doctorId: Id) => [URLS.CONSOLE_DOCTOR, String(doctorId)];

export const useConsoleDoctorQuery = (enabled = true, silent = false, doctorId: Id) =>
  useFetchApiQuery<unknown>({
    queryKey: doctorKey(doctorId),
    queryFn: () => FetchApi.instance.get(URLS.CONSOLE_DOCTOR + path`${doctorId}/`),
    enabled,
    silent,
  });

export function useInvalidateDoctor(doctorId: Id) {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: doctorKey(doctorId) }) };
}

type OnSuccess = (reply: ApiResponse<unknown>) => void;

const useSwitch = (address: string, onSuccess?: OnSuccess, silent = false) =>
  useFetchApiMutation({
    mutationFn: (doctor: Fields) => FetchApi.instance.post(address, doctor),
    invalidates: [LISTS, [URLS.CONSOLE_DOCTOR]],
    silent,
    onSuccess,
  });

export const useConsoleOnlineDoctorMutation = (onSuccess?: OnSuccess, silent = false) =>
  useSwitch(URLS.CONSOLE_DOCTOR_ONLINE, onSuccess, silent);

export const useConsoleOfflineDoctorMutation = (onSuccess?: OnSuccess, silent = false) =>
  useSwitch(URLS.CONSOLE_DOCTOR_OFFLINE, onSuccess, silent);

/** The answer is a file and stays as it is. A refusal is a record like any other. */
const readFile = (bytes: ArrayBuffer, _headers: unknown, status = 200) =>
  status < 400 ? bytes : parseBody(new TextDecoder().decode(bytes));

/** Pays out what many doctors have earned, and answers with the list of it as a file. */
export const useConsoleDoctorBulkWithdrawMutation = (onSuccess?: (reply: ApiResponse<ArrayBuffer>) => void) =>
  useFetchApiMutation({
    mutationFn: (withdrawal: Fields) =>
      FetchApi.instance.post<ArrayBuffer>(URLS.CONSOLE_BULK_WITHDRAW, withdrawal, {
        responseType: 'arraybuffer',
        transformResponse: readFile,
      }),
    invalidates: [TRANSACTIONS_KEY],
    onSuccess,
  });
