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

const CHANGED_PATHS: unknown[] = [URLS.HOME, URLS.PROFILE, URLS.METADATA];

/**
 * Saves the answers and opens the app. Before that, it loads the startup data again, because the server calculates the
 * predictions from the answers. If the user changes an answer in the meantime, the questions stay open.
 */
export function useSaveAnswers(answers: Answers) {
  const { queryClient } = useQueryClient();
  const [isSaveFinished, setSaveFinished] = useState(false);
  const [isDone, setDone] = useState(false);
  const { queries: startupQueries } = useStartupData(isSaveFinished);

  const getLatestAnswers = useLatest(answers);
  const savedAnswers = useRef(answers);
  const isUnchanged = () => getLatestAnswers() === savedAnswers.current;

  // `silent`, because each query shows its own error.
  const loadStartupData = useFetchApiMutation({
    mutationFn: async () => {
      // Cancel running requests, because their responses wouldn't contain the new answers.
      await queryClient.cancelQueries({ predicate: ({ queryKey: [path] }) => CHANGED_PATHS.includes(path) });
      setSaveFinished(true);
      await Promise.all(startupQueries.map((query) => query.refetch({ throwOnError: true })));
    },
    silent: true,
    onSuccess: () => setDone(isUnchanged()),
  });
  // If another screen or sheet covers the questions, wait until it is closed. Otherwise it would suddenly disappear.
  useWhenScreenUncovered(isDone, continueAfterSignIn);
  const saveMutation = useJoinAnswerOnboardingQuestions(
    () => isUnchanged() && loadStartupData.mutate(),
    true,
  );
  const save = (answersToSave: OnboardingAnswer[]) => {
    savedAnswers.current = answers;
    saveMutation.mutate(answersToSave);
  };
  return { save, isSaving: saveMutation.isLoading || loadStartupData.isLoading || isDone };
}
