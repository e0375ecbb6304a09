import { useMutationState } from '@tanstack/react-query';
import { FetchApi } from '../client/FetchApi';
import type { Id } from '../client/path';
import { URLS } from '../client/urls';
import { fetchLatest } from '../query/fetchLatest';
import { validateRecord } from '../query/pages';
import { takePrefetchedOrFetchPath } from '../query/prefetch';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { useSaveNewRecord } from '../query/useSaveNewRecord';
import { findCreatedReminder, type ReminderSaveAttempts } from './findCreatedReminder';
import type { PillReminder, PillReminderBody } from './types';

type OnSuccess = (response: ApiResponse<unknown>) => void;

/** Key of the list. The keys of single reminders start with it, so they are invalidated together. */
const REMINDERS_KEY = [URLS.REMINDER];
const getReminderKey = (id: Id) => [URLS.REMINDER, String(id)];

export function useReminder(enabled = true) {
  return useFetchApiQuery<PillReminder[]>({ queryKey: REMINDERS_KEY, requiresList: true, enabled });
}

export function useReminderDetails(enabled: boolean, id: Id) {
  return useFetchApiQuery<PillReminder>({
    queryKey: getReminderKey(id),
    queryFn: async () =>
      validateRecord(await takePrefetchedOrFetchPath<PillReminder>(URLS.REMINDER_DETAILS(id))),
    enabled,
  });
}

export function useInvalidateReminders() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: REMINDERS_KEY }) };
}

type NewReminder = PillReminderBody & {
  /**
   * Earlier attempts to save this reminder. Pass the same object for each attempt if the form can be closed in between.
   * Otherwise omit it.
   */
  earlierSaveAttempts?: ReminderSaveAttempts;
};
const ADD_REMINDER_KEY = [URLS.REMINDER, 'add'];

/**
 * Creates a reminder without duplicates. If an earlier attempt failed, it may still have created the reminder. In that
 * case, this updates it instead, because the user may have changed the form since.
 */
export function useAddReminderMutation(onSuccess?: OnSuccess) {
  const { getQueryData, setQueryData } = useQueryClient();
  const saveNewReminder = useSaveNewRecord<ReminderSaveAttempts>();
  return useFetchApiMutation({
    mutationKey: ADD_REMINDER_KEY,
    mutationFn: ({ earlierSaveAttempts, ...body }: NewReminder) =>
      saveNewReminder(earlierSaveAttempts, async (saveAttempts) => {
        saveAttempts.idsBeforeFirstAttempt ??=
          getQueryData<PillReminder[]>(REMINDERS_KEY)?.map(({ id }) => id) ?? [];
        const reminders = saveAttempts.sentBodies ? await fetchLatest<PillReminder[]>(URLS.REMINDER) : [];
        const createdReminder = findCreatedReminder(reminders, saveAttempts);
        saveAttempts.sentBodies = [...(saveAttempts.sentBodies ?? []), body];
        return createdReminder
          ? FetchApi.instance.put<PillReminder>(URLS.REMINDER_DETAILS(createdReminder.id), body)
          : FetchApi.instance.post<PillReminder>(URLS.REMINDER, body);
      }),
    queriesToRefetch: [REMINDERS_KEY],
    onSuccess(response) {
      const { data } = response;
      // Add the reminder to the cached list, because it would be missing until the refetch has finished.
      setQueryData<PillReminder[]>(REMINDERS_KEY, (reminders) => {
        if (data?.id && !reminders.some(({ id }) => id === data.id)) reminders.push(data);
      });
      onSuccess?.(response);
    },
  });
}

/** Returns the new reminders that are still being sent, so that the list can already show them. */
export const usePendingReminders = () =>
  useMutationState({
    filters: { mutationKey: ADD_REMINDER_KEY, status: 'pending' },
    select: ({ state }) => state.variables as NewReminder,
  });

type ReminderEdit = {
  id: Id;
  /**
   * Applies the user's changes to the latest version from the server. The request replaces the whole reminder, so
   * changes from another device would be lost otherwise.
   */
  edit: (stored: PillReminder) => PillReminderBody;
};

/** Saves the user's changes to a reminder, based on its latest version from the server. */
export function useEditLatestReminderMutation(onSuccess?: OnSuccess) {
  return useFetchApiMutation({
    async mutationFn({ id, edit }: ReminderEdit) {
      const stored = await fetchLatest<PillReminder>(URLS.REMINDER_DETAILS(id), { requiredField: 'id' });
      return FetchApi.instance.put(URLS.REMINDER_DETAILS(id), edit(stored));
    },
    queriesToRefetch: [REMINDERS_KEY],
    onSuccess,
  });
}

/** Deletes a reminder and removes it from the cached list. Refetches the list only after an error. */
export function useDeleteReminderMutation(onSuccess?: OnSuccess) {
  const removeFromList = useRemoveFromList();
  return useFetchApiMutation({
    mutationFn: ({ id }: { id: Id }) =>
      FetchApi.instance.patch(URLS.REMINDER_DETAILS(id), { has_deleted: true }),
    queriesToRefetch: [REMINDERS_KEY],
    refetchesOnlyOnError: true,
    async onSuccess(response: ApiResponse<unknown>, { id }) {
      await removeFromList(id);
      onSuccess?.(response);
    },
  });
}

/** The returned `callback` removes a deleted reminder from the cached list. */
export function useUpdateDeleteReminder(id: Id) {
  const removeFromList = useRemoveFromList();
  return { callback: () => removeFromList(id) };
}

function useRemoveFromList() {
  const { queryClient, setQueryData } = useQueryClient();
  return async (id: Id) => {
    const listQuery = { queryKey: REMINDERS_KEY, exact: true };
    // A fetch that is already running may return the deleted reminder. Cancel it and start again afterwards.
    const wasFetching = queryClient.isFetching(listQuery) > 0;
    await queryClient.cancelQueries(listQuery);
    setQueryData<PillReminder[]>(REMINDERS_KEY, (reminders) => {
      const index = reminders.findIndex((reminder) => String(reminder.id) === String(id));
      if (index >= 0) reminders.splice(index, 1);
    });
    if (wasFetching) queryClient.invalidateQueries(listQuery);
    // Mark the deleted reminder as outdated. A screen that opens it again then gets "not found" from the server.
    queryClient.invalidateQueries({ queryKey: getReminderKey(id), refetchType: 'none' });
  };
}
