import { URLS } from '../client/urls';
import { useFetchApiQuery } from '../query/useFetchApiQuery';

export type VersionUpdate = {
  /** The installed version must be replaced. */
  isForce: boolean;
  /** Empty when there is no newer version. */
  url?: string;
  releaseNote?: string[];
};

export const useVersionUpdateQuery = (enabled = true, silent = true) =>
  useFetchApiQuery<VersionUpdate>({ queryKey: [URLS.VERSION_UPDATE], enabled, silent });
