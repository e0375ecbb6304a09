import { useSyncExternalStore } from 'react';
import { FetchApi } from '../client/FetchApi';
import { store } from './store';

/**
 * Whether `FetchApi` sends requests as a signed-in user. Other programs initialise it with their own session. If it has
 * no `getAccess`, the app's session counts.
 */
export const isSignedIn = () =>
  Boolean(FetchApi.getAccess ? FetchApi.getAccess() : store.getState().auth.access);

export const useIsSignedIn = () => useSyncExternalStore(store.subscribe, isSignedIn, isSignedIn);
