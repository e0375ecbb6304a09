import { act, renderHook } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { FetchApi } from '../client/FetchApi';
import { useCreateCommentMutation } from '../community/comments';
import { useSaveSymptomSettingMutation, useUpdateSymptoms } from '../cycle/home';
import { useAddReminderMutation, useEditReminderMutation } from '../reminders/reminders';
import { useUpdateAddressMutation } from '../shop/addresses';
import { useCreateAddressMutation } from '../shop/newAddress';
import { updateAuth } from '../store/slices';
import { store } from '../store/store';
import { QueryClientProvider } from './QueryClientProvider';

type Write = () => { mutateAsync: (variables: never) => Promise<unknown> };

const edit = (stored: object) => ({ ...stored, changed: true });
const comment = { comment: 'a', questionId: 7 };
const place = { callback: async () => {} };

const ANSWERS = ['{"homepage":{}}', '{"homepage":{"symptoms":[]}}'];

/** Each is tried with both answers. What makes a new thing goes out the first time, before there is anything to look for. */
const WRITES: [name: string, hook: Write, variables: object, sent: number][] = [
  ['how a day felt', useUpdateSymptoms, { day: '2025-12-16', edit }, 0],
  ['which symptoms she is asked about', useSaveSymptomSettingMutation, { 1: false }, 0],
  ['a medicine', useEditReminderMutation, { id: 1, edit }, 0],
  ['an address', useUpdateAddressMutation, { id: 1, edit }, 0],
  ['a new medicine', useAddReminderMutation, { pillName: 'a' }, 1],
  ['a new address', useCreateAddressMutation, { address: { city: 'a' } }, 1],
  ['a comment', () => useCreateCommentMutation(place), comment, 1],
];

test.each(WRITES)(
  '%s is not written over an answer that holds nothing',
  async (_, hook, variables, count) => {
    store.dispatch(updateAuth({ access: 'a' }));
    await FetchApi.initialize({ env: 'production' });
    const sent: unknown[] = [];
    const { result } = renderHook(hook, { wrapper: QueryClientProvider });
    for (const data of ANSWERS) {
      FetchApi.instance.defaults.adapter = async (config) => {
        if (config.method !== 'get') sent.push(config.data);
        return { data, status: 200, statusText: '', headers: {}, config } as AxiosResponse;
      };
      await act(() => result.current.mutateAsync(variables as never).catch(() => undefined));
    }
    expect(sent).toHaveLength(count);
  },
);
