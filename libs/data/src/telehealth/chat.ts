import { FetchApi } from '../client/FetchApi';
import { encodeUrl, type Id } from '../client/path';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { VISIT_QUERY_KEYS } from './reservation';

/** Starts a visit's chat. Only doctors can do this. */
export const useStartChatMutation = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: (visitCode: Id) =>
      FetchApi.instance.post(URLS.OLD_TELEHEALTH_RESERVATION + encodeUrl`${visitCode}/start_chat/`),
    queriesToRefetch: VISIT_QUERY_KEYS,
    onSuccess,
  });

/** URL of a file with the visit's chat. */
export type ChatExport = { url: string };

/** Requests a file with the chat of a finished visit. */
export const useDownloadChatMutation = (onSuccess?: (response: ApiResponse<ChatExport>) => void) =>
  useFetchApiMutation({
    mutationFn: (visitCode: Id) =>
      FetchApi.instance.get<ChatExport>(URLS.TELEHEALTH_DOWNLOAD_RESERVATION(visitCode)),
    onSuccess,
  });
