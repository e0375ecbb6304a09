import { FetchApi } from '../client/FetchApi';
import { URLS } from '../client/urls';
import { useFetchApiMutation } from '../query/useFetchApiMutation';
import { useFetchApiQuery } from '../query/useFetchApiQuery';
import type { FaqCategory, SupportMessage } from './types';

export const useFaqsPerCategory = (enabled = true) =>
  useFetchApiQuery<FaqCategory[]>({ queryKey: [URLS.FAQ_PER_CATEGORY], enabled });

/** Counts as sending from the start, also while the message is still being put together. */
export const useSendFeedbackMutation = (onSuccess?: () => void) =>
  useFetchApiMutation({
    mutationFn: async (message: SupportMessage | Promise<SupportMessage>) =>
      FetchApi.instance.post(URLS.FEEDBACK, await message),
    onSuccess: () => onSuccess?.(),
  });
