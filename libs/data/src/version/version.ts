import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type AppUpdate = {
  /** The installed version is no longer supported: the user must update the app. */
  isForce: boolean;
  /** URL of the update. Empty if the app is up to date. */
  url?: string;
  releaseNote?: string[];
};

export const useVersionUpdateQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<AppUpdate>({ queryKey: [URLS.VERSION_UPDATE], enabled, silent });
