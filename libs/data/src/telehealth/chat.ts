import { FetchApi } from '../client/FetchApi';
import { type Id, path } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { VISIT_KEYS } from './reservation';

/** The doctor begins a visit. */
export const useStartChatMutation = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: (code: Id) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + path`${code}/start_chat/`),
    invalidates: VISIT_KEYS,
    onSuccess,
  });

/** Where a visit's conversation lies as a file. */
export type ChatExport = { url: string };

/** Asks for a file of a visit that is over. */
export const useDownloadChatMutation = (onSuccess?: (reply: ApiResponse<ChatExport>) => void) =>
  useFetchApiMutation({
    mutationFn: (code: Id) => FetchApi.instance.get<ChatExport>(URLS.TELEHEALTH_DOWNLOAD_RESERVATION(code)),
    onSuccess,
  });
