/*
 * Overwrites a stored reminder with a single PUT request and names the reminder list as the query
 * to refetch.
 */
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import type { PillReminderBody } from './types';

/** Replaces a reminder. `useEditLatestReminderMutation` keeps changes from other devices. */
export const useEditReminderMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    // The stored reminder isn't read first, so `item` must contain everything that should be kept.
    mutationFn: ({ id, item }: { id: Id; item: PillReminderBody }) =>
      FetchApi.instance.put(URLS.REMINDER_DETAILS(id), item),
    queriesToRefetch: [[URLS.REMINDER]],
    onSuccess,
  });
