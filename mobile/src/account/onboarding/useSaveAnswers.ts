import {
  type OnboardingAnswer,
  useJoinAnswerOnboardingQuestions,
} from '@mirvela/data/src/account/onboarding';
import { URLS } from '@mirvela/data/src/client/urls';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useWhenScreenUncovered } from '@mirvela/ui/src/overlay/layers';
import { useRef, useState } from 'react';
import { useLatest } from '../../common/form/useLatest';
import { continueAfterSignIn } from '../../common/session';
import { useStartupData } from '../../common/useStartupData';
import type { Answers } from './answers';

const CHANGED: unknown[] = [URLS.HOME, URLS.PROFILE, URLS.METADATA];

/**
 * Saves the answers and opens the app with what the server makes of them. Those that she changes meanwhile keep her
 * with the questions.
 */
export function useSaveAnswers(answers: Answers) {
  const { queryClient } = useQueryClient();
  const [isSaved, setSaved] = useState(false);
  const [isDone, setDone] = useState(false);
  const { queries } = useStartupData(isSaved);

  const now = useLatest(answers);
  const saved = useRef(answers);
  const isUnchanged = () => now() === saved.current;

  // Silent: each load shows its own failure.
  const open = useFetchApiMutation({
    mutationFn: async () => {
      // A fetch in flight knows nothing of hers.
      await queryClient.cancelQueries({ predicate: ({ queryKey: [path] }) => CHANGED.includes(path) });
      setSaved(true);
      await Promise.all(queries.map((load) => load.refetch({ throwOnError: true })));
    },
    silent: true,
    onSuccess: () => setDone(isUnchanged()),
  });
  // Not from under what she has opened since, and never when she has closed the questions.
  useWhenScreenUncovered(isDone, continueAfterSignIn);
  const send = useJoinAnswerOnboardingQuestions(() => isUnchanged() && open.mutate(), true);
  const save = (given: OnboardingAnswer[]) => {
    saved.current = answers;
    send.mutate(given);
  };
  return { save, isSaving: send.isLoading || open.isLoading || isDone };
}
