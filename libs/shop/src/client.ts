import { FetchApiClass } from '@mirvela/data';

/** The client of the shop server. It shares the session and its renewal with the main client. */
export const SaleorFetchApi = new FetchApiClass();
