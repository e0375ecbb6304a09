import { act, renderHook } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { FetchApi } from '../client/FetchApi';
import { useCreateCommentMutation } from '../community/comments';
import { useEditLatestSymptomSettingMutation, useEditLatestSymptomsMutation } from '../cycle/home';
import { useAddReminderMutation, useEditLatestReminderMutation } from '../reminders/reminders';
import { useEditLatestAddressMutation } from '../shop/addresses';
import { useCreateAddressMutation } from '../shop/newAddress';
import { updateAuth } from '../store/slices';
import { store } from '../store/store';
import { QueryClientProvider } from './QueryClientProvider';

type MutationHook = () => { mutateAsync: (variables: never) => Promise<unknown> };

const edit = (stored: object) => ({ ...stored, changed: true });
const comment = { comment: 'a', questionId: 7 };

const INCOMPLETE_RESPONSES = ['{"homepage":{}}', '{"homepage":{"symptoms":[]}}'];

/**
 * The test runs each mutation twice: once with each of the INCOMPLETE_RESPONSES. `expectedWriteCount` is the number of
 * write requests, which all fail. Mutations that create something write only in the first run. In the second run, they
 * first search for the record from the first run. This search fails because of the incomplete response, so they write
 * nothing.
 */
const MUTATIONS: [
  name: string,
  useTestedMutation: MutationHook,
  variables: object,
  expectedWriteCount: number,
][] = [
  ['the symptoms of a day', useEditLatestSymptomsMutation, { day: '2025-12-16', edit }, 0],
  ['the symptom settings', useEditLatestSymptomSettingMutation, { 1: false }, 0],
  ['a medicine reminder', useEditLatestReminderMutation, { id: 1, edit }, 0],
  ['an address', useEditLatestAddressMutation, { id: 1, edit }, 0],
  ['a new medicine reminder', useAddReminderMutation, { pillName: 'a' }, 1],
  ['a new address', useCreateAddressMutation, { address: { city: 'a' } }, 1],
  ['a comment', useCreateCommentMutation, comment, 1],
];

test.each(MUTATIONS)(
  'saving %s sends nothing if the current record could not be read',
  async (_, useTestedMutation, variables, expectedWriteCount) => {
    store.dispatch(updateAuth({ access: 'a' }));
    await FetchApi.initialize({ env: 'production' });
    const sentBodies: unknown[] = [];
    const { result } = renderHook(useTestedMutation, { wrapper: QueryClientProvider });
    for (const data of INCOMPLETE_RESPONSES) {
      FetchApi.instance.defaults.adapter = async (config) => {
        if (config.method !== 'get') {
          sentBodies.push(config.data);
          throw new Error('timeout');
        }
        return { data, status: 200, statusText: '', headers: {}, config } as AxiosResponse;
      };
      await act(() => result.current.mutateAsync(variables as never).catch(() => undefined));
    }
    expect(sentBodies).toHaveLength(expectedWriteCount);
  },
);
