import { APP, PROJECT_NAME } from '@mirvela/core';
import i18n from '@mirvela/i18n';
import type { FetchApiOptions } from '../client/FetchApi';
import { updateAuth } from './slices';
import { store } from './store';

/** What a client needs to speak for the signed-in user. Each request reads the tokens anew. */
export const sessionOptions = {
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
} satisfies FetchApiOptions;
