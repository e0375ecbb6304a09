import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';
import { useFetchApiMutation } from './useFetchApiMutation';

/** Fetches whatever stands at a path or address. */
export function useGetFileQuery(onSuccess?: (reply: ApiResponse<unknown>) => void) {
  return useFetchApiMutation({
    mutationFn: (address: string) => FetchApi.instance.get(address, { responseType: 'text' }),
    onSuccess,
  });
}
