import { FetchApiClass } from '@mirvela/data/src/client/FetchApi';

/** The one sales channel of the app. */
export const DEFAULT_CHANNEL = 'irr';

/** The client of the shop server. It shares the session and its renewal with the main client. */
export const SaleorFetchApi = new FetchApiClass();

// The shop also knows her by its cookies, on the web from another host too.
SaleorFetchApi.onInitialize((instance) => {
  instance.interceptors.request.use((request) => {
    request.withCredentials = true;
    return request;
  });
});
