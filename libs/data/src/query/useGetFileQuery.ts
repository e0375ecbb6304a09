import { FetchApi } from '../client/FetchApi';
import type { ApiResponse } from './types';
import { useFetchApiMutation } from './useFetchApiMutation';

/** Fetches a text file when `mutate` is called with a path of the gateway or a URL. */
export function useGetFileQuery(onSuccess?: (response: ApiResponse<unknown>) => void) {
  return useFetchApiMutation({
    mutationFn: (url: string) => FetchApi.instance.get(url, { responseType: 'text' }),
    onSuccess,
  });
}
