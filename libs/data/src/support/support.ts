/*
 * Loads the FAQ by category and sends the user's feedback, with one hook for each.
 */
import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import type { ApiResponse } from '../query/types';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { FaqCategory, SupportMessage } from './types';

/**
 * There is no `queryFn` here, so the path in the query key also decides what is requested.
 */
export const useFaqsPerCategory = (enabled = true) =>
  useFetchApiQuery<FaqCategory[]>({ queryKey: [URLS.FAQ_PER_CATEGORY], requiresList: true, enabled });

export const useSendFeedbackMutation = (onSuccess?: (response: ApiResponse<unknown>) => void) =>
  useFetchApiMutation({
    mutationFn: (message: SupportMessage) => FetchApi.instance.post(URLS.FEEDBACK, message),
    onSuccess,
  });
