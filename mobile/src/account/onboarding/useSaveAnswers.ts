import { useJoinAnswerOnboardingQuestions } from '@mirvela/data/src/account/onboarding';
import { useMetadataQuery, useProfileQuery } from '@mirvela/data/src/account/profile';
import { URLS } from '@mirvela/data/src/client/urls';
import { useHomeQuery } from '@mirvela/data/src/cycle/home';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useState } from 'react';
import { continueAfterSignIn } from '../../shell/session';

const CHANGED: unknown[] = [URLS.HOME, URLS.PROFILE, URLS.METADATA];

/** Saves the answers and opens the app with what the server makes of them. */
export function useSaveAnswers() {
  const { queryClient } = useQueryClient();
  const [isSaved, setSaved] = useState(false);
  const loads = [useHomeQuery(isSaved), useProfileQuery(isSaved), useMetadataQuery(isSaved)];

  // Silent: each load shows its own failure.
  const open = useFetchApiMutation({
    mutationFn: async () => {
      // An answer that is still on its way knows nothing of hers.
      await queryClient.cancelQueries({ predicate: ({ queryKey: [path] }) => CHANGED.includes(path) });
      setSaved(true);
      await Promise.all(loads.map((load) => load.refetch({ throwOnError: true })));
    },
    silent: true,
    onSuccess: continueAfterSignIn,
  });
  const send = useJoinAnswerOnboardingQuestions(() => open.mutate());
  return { save: send.mutate, isSaving: send.isLoading || open.isLoading };
}
