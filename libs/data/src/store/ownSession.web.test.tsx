import { act, renderHook } from '@testing-library/react';
import type { AxiosResponse } from 'axios';
import { useLogoutMutation } from '../account/session';
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { fetchLatest } from '../query/fetchLatest';
import { QueryClientProvider } from '../query/QueryClientProvider';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useQueryClient } from '../query/useQueryClient';
import { useIsSignedIn } from './isSignedIn';
import { signedInClientOptions } from './signedInClientOptions';
import { resetAuth, updateAuth } from './slices';
import { store } from './store';

const accessToken = `a.${btoa('{"exp":4000000000}')}.a`;

/** A program that keeps its session outside the app's store, and the app itself. */
const PROGRAMS = {
  'a program with its own session': () => {
    let access: string | undefined = accessToken;
    store.dispatch(resetAuth());
    return {
      options: { getAccess: () => access },
      signOut() {
        access = undefined;
      },
    };
  },
  'the app': () => {
    store.dispatch(updateAuth({ access: accessToken }));
    return { options: signedInClientOptions, signOut: () => store.dispatch(resetAuth()) };
  },
};

describe.each(Object.entries(PROGRAMS))('%s', (_, createProgram) => {
  let signOut: () => void;
  /** Called while the server processes a request. */
  let onRequest = () => {};

  beforeEach(async () => {
    const program = createProgram();
    signOut = program.signOut;
    onRequest = () => {};
    await FetchApi.initialize({ env: 'production', ...program.options });
    FetchApi.instance.defaults.adapter = async (config) => {
      onRequest();
      return { data: '{"id":7}', status: 200, statusText: '', headers: {}, config } as AxiosResponse;
    };
  });

  test('reads the latest record before a save, unless the user signs out', async () => {
    expect(await fetchLatest('v1/a/')).toEqual({ id: 7 });
    onRequest = signOut;
    await expect(fetchLatest('v1/a/')).rejects.toMatchObject({ name: 'CanceledError' });
  });

  test('knows whether a user is signed in', () => {
    const { result, rerender } = renderHook(useIsSignedIn);
    expect(result.current).toBe(true);
    act(signOut);
    rerender();
    expect(result.current).toBe(false);
  });

  test('ignores the mutations of an earlier session', async () => {
    const onSuccess = jest.fn();
    const { result } = renderHook(
      () => ({
        save: useFetchApiMutation({ mutationFn: () => FetchApi.instance.post('v1/a/'), onSuccess }),
        cache: useQueryClient().queryClient,
      }),
      { wrapper: QueryClientProvider },
    );
    await act(() => result.current.save.mutateAsync());
    expect(onSuccess).toHaveBeenCalledTimes(1);
    // The sign-in clears the cache.
    onRequest = () => result.current.cache.clear();
    await act(() => result.current.save.mutateAsync());
    expect(onSuccess).toHaveBeenCalledTimes(1);
  });
});

test('signing out sends the passed refresh token if the client does not know it', async () => {
  await FetchApi.initialize({ env: 'production', getAccess: () => 'expired' });
  const sentRequests: unknown[] = [];
  FetchApi.instance.defaults.adapter = async (config) => {
    sentRequests.push([config.url, JSON.parse(config.data)]);
    return { data: '{}', status: 200, statusText: '', headers: {}, config } as AxiosResponse;
  };
  const { result } = renderHook(() => useLogoutMutation(() => {}), { wrapper: QueryClientProvider });
  await act(() => result.current.mutateAsync({ accountId: 7, deviceToken: '', refresh: 'r' }));
  expect(sentRequests).toEqual([[URLS.LOGOUT, { account_id: 7, device_token: '', refresh: 'r' }]]);
});
