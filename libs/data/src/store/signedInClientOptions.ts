import { APP, PROJECT_NAME } from '@mirvela/core';
import i18n from '@mirvela/i18n';
import type { FetchApiOptions } from '../client/FetchApi';
import { updateAuth } from './slices';
import { store } from './store';
import { readStoredState } from './storedState';

/**
 * Options for HTTP clients that send requests as the signed-in user. The tokens are read for each request, so that new
 * ones are used at once.
 */
export const signedInClientOptions = {
  env: APP.env,
  storeName: APP.storeName,
  projectName: PROJECT_NAME,
  version: APP.version,
  getAccess: () => store.getState().auth.access,
  getRefresh: () => store.getState().auth.refresh,
  getLang: () => i18n.resolvedLanguage,
  onUpdateAuth: (auth) => {
    store.dispatch(updateAuth(auth));
  },
  readStoredTokens: async () => (await readStoredState()).auth,
} satisfies FetchApiOptions;
