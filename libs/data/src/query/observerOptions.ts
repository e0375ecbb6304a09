import { keepPreviousData } from '@tanstack/react-query';
import type { FetchOptions } from './types';

/** Our names for the options of a fetch in the library's terms. */
export const observerOptions = <Fetched>({
  silent,
  meta,
  cacheTime,
  keepPreviousData: keepsPrevious,
  onSuccess,
  onError,
  ...rest
}: FetchOptions<Fetched>) => ({
  ...rest,
  meta: { ...meta, silent },
  ...(cacheTime !== undefined && { gcTime: cacheTime }),
  ...(keepsPrevious && { placeholderData: keepPreviousData }),
});
