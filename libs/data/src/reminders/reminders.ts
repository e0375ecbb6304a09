import { useMutationState } from '@tanstack/react-query';
import { useRef } from 'react';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { validateRecord } from '../query/pages';
import { fetchPath } from '../query/prefetch';
import { readBeforeWrite } from '../query/readBeforeWrite';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import { useQueryClient } from '../query/useQueryClient';
import { findCreatedReminder, type SaveAttempts } from './findCreatedReminder';
import type { PillReminder, PillReminderBody } from './types';

type Id = number | string;

/** Opens the key of the list and those of its reminders. */
const KEY = [URLS.REMINDER];
const keyOf = (id: Id) => [URLS.REMINDER, String(id)];

export function useReminder(enabled = true) {
  return useFetchApiQuery<PillReminder[]>({ queryKey: KEY, isList: true, enabled });
}

export function useReminderDetails(enabled: boolean, id: Id) {
  return useFetchApiQuery<PillReminder>({
    queryKey: keyOf(id),
    queryFn: async () => validateRecord(await fetchPath<PillReminder>(URLS.REMINDER_DETAILS(id))),
    enabled,
  });
}

/** Invalidates the list and its reminders. */
export function useInvalidateReminders() {
  const { queryClient } = useQueryClient();
  return { invalidate: () => queryClient.invalidateQueries({ queryKey: KEY }) };
}

type NewReminder = PillReminderBody & {
  /** The same object for all saves of a form that may close between them. */
  attempts?: SaveAttempts;
};
const ADD = [URLS.REMINDER, 'add'];

/**
 * Makes one reminder, however often it is sent: an earlier try may have made it without an answer, and a form that is
 * still open sends what she has changed since.
 */
export function useAddReminderMutation(onSuccess?: () => void) {
  const { getQueryData, setQueryData } = useQueryClient();
  const own = useRef<SaveAttempts>({});
  return useFetchApiMutation({
    mutationKey: ADD,
    async mutationFn({ attempts = own.current, ...item }: NewReminder) {
      attempts.existingIds ??= getQueryData<PillReminder[]>(KEY)?.map(({ id }) => id) ?? [];
      const reminders = attempts.sent ? await readBeforeWrite<PillReminder[]>(URLS.REMINDER) : [];
      const made = findCreatedReminder(reminders, attempts);
      attempts.sent = [...(attempts.sent ?? []), item];
      return made
        ? FetchApi.instance.put<PillReminder>(URLS.REMINDER_DETAILS(made.id), item)
        : FetchApi.instance.post<PillReminder>(URLS.REMINDER, item);
    },
    invalidates: [KEY],
    onSuccess({ data }) {
      // Until the list has been read again, it would be missing there.
      setQueryData<PillReminder[]>(KEY, (reminders) => {
        if (data?.id && !reminders.some(({ id }) => id === data.id)) reminders.push(data);
      });
      onSuccess?.();
    },
  });
}

/** New reminders that the server hasn't answered yet. */
export const usePendingReminders = () =>
  useMutationState({
    filters: { mutationKey: ADD, status: 'pending' },
    select: ({ state }) => state.variables as NewReminder,
  });

type Edit = {
  id: Id;
  /** Lays her changes over the reminder that the server has by now: the whole of it goes out. */
  edit: (stored: PillReminder) => PillReminderBody;
};

export function useEditReminderMutation(onSuccess?: () => void) {
  return useFetchApiMutation({
    async mutationFn({ id, edit }: Edit) {
      const stored = await readBeforeWrite<PillReminder>(URLS.REMINDER_DETAILS(id), { requiredField: 'id' });
      return FetchApi.instance.put(URLS.REMINDER_DETAILS(id), edit(stored));
    },
    invalidates: [KEY],
    onSuccess: () => onSuccess?.(),
  });
}

/** Takes a reminder off the list, which isn't refetched for that. */
export function useDeleteReminderMutation(onSuccess?: () => void) {
  const { callback: takeOff } = useUpdateDeleteReminder();
  return useFetchApiMutation({
    mutationFn: ({ id }: { id: Id }) =>
      FetchApi.instance.patch(URLS.REMINDER_DETAILS(id), { has_deleted: true }),
    invalidates: [KEY],
    invalidatesOnlyOnError: true,
    async onSuccess(_reply, { id }) {
      await takeOff(id);
      onSuccess?.();
    },
  });
}

export function useUpdateDeleteReminder() {
  const { queryClient, setQueryData } = useQueryClient();
  return {
    async callback(id: Id) {
      const list = { queryKey: KEY, exact: true };
      // A fetch in flight may still hold the reminder.
      const isReading = queryClient.isFetching(list) > 0;
      await queryClient.cancelQueries(list);
      setQueryData<PillReminder[]>(KEY, (reminders) => {
        const index = reminders.findIndex((reminder) => String(reminder.id) === String(id));
        if (index >= 0) reminders.splice(index, 1);
      });
      if (isReading) queryClient.invalidateQueries(list);
      // Whoever comes back to it hears from the server that it is gone.
      queryClient.invalidateQueries({ queryKey: keyOf(id), refetchType: 'none' });
    },
  };
}
