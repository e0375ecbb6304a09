import { useJoinAnswerOnboardingQuestions } from '@mirvela/data/src/account/onboarding';
import { URLS } from '@mirvela/data/src/client/urls';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useState } from 'react';
import { useOpeningData } from '../../common/openingData';
import { continueAfterSignIn } from '../../common/session';

const CHANGED: unknown[] = [URLS.HOME, URLS.PROFILE, URLS.METADATA];

/** Saves the answers and opens the app with what the server makes of them. */
export function useSaveAnswers() {
  const { queryClient } = useQueryClient();
  const [isSaved, setSaved] = useState(false);
  const { needed } = useOpeningData(isSaved);

  // Silent: each load shows its own failure.
  const open = useFetchApiMutation({
    mutationFn: async () => {
      // A fetch in flight knows nothing of hers.
      await queryClient.cancelQueries({ predicate: ({ queryKey: [path] }) => CHANGED.includes(path) });
      setSaved(true);
      await Promise.all(needed.map((load) => load.refetch({ throwOnError: true })));
    },
    silent: true,
    onSuccess: continueAfterSignIn,
  });
  const send = useJoinAnswerOnboardingQuestions(() => open.mutate(), true);
  return { save: send.mutate, isSaving: send.isLoading || open.isLoading };
}
