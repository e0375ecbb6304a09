import { FetchApiClass } from '@mirvela/data/src/client/FetchApi';

/** The shop server's name for the sales channel of this app. Prices and availability depend on the channel. */
export const DEFAULT_CHANNEL = 'irr';

/** The instance of the HTTP client for the shop server. In the app, it has the same session as `FetchApi`. */
export const SaleorFetchApi = new FetchApiClass();

// The shop server also identifies users by cookies. Browsers send cookies to another host only with `withCredentials`.
SaleorFetchApi.onInitialize((instance) => {
  instance.interceptors.request.use((request) => {
    request.withCredentials = true;
    return request;
  });
});
