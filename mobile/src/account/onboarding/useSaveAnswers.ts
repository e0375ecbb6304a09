import {
  type OnboardingAnswer,
  useJoinAnswerOnboardingQuestions as useSaveAnswersMutation,
} from '@mirvela/data/src/account/onboarding';
import { URLS } from '@mirvela/data/src/client/urls';
import { useFetchApiMutation } from '@mirvela/data/src/query/useFetchApiMutation';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { useCallWhenScreenIsVisible } from '@mirvela/ui/src/overlay/layers';
import { useRef, useState } from 'react';
import { useLatestValueGetter } from '../../common/form/useLatestValueGetter';
import { continueAfterSignIn } from '../../common/session';
import { useStartupData } from '../../common/useStartupData';
import type { Answers } from './answers';

const PATHS_DEPENDING_ON_ANSWERS: unknown[] = [URLS.HOME, URLS.PROFILE, URLS.METADATA];

/**
 * Saves the answers, loads the startup data again to get the new predictions, and then opens the home screen. If the
 * user changes an answer in the meantime, the questions stay open. If the user closes the questions, no other screen
 * opens.
 */
export function useSaveAnswers(answers: Answers) {
  const { queryClient } = useQueryClient();
  const [hasSavedAnswers, setHasSavedAnswers] = useState(false);
  const [canOpenHome, setCanOpenHome] = useState(false);
  const { queries: startupQueries } = useStartupData(hasSavedAnswers);

  const getLatestAnswers = useLatestValueGetter(answers);
  const savedAnswersRef = useRef(answers);
  const areAnswersUnchanged = () => getLatestAnswers() === savedAnswersRef.current;

  // `silent` hides the error toast of this mutation, because each query already shows its own.
  const startupDataMutation = useFetchApiMutation({
    mutationFn: async () => {
      // Cancel running requests, because their responses would be outdated.
      await queryClient.cancelQueries({
        predicate: ({ queryKey: [path] }) => PATHS_DEPENDING_ON_ANSWERS.includes(path),
      });
      setHasSavedAnswers(true);
      await Promise.all(startupQueries.map((query) => query.refetch({ throwOnError: true })));
    },
    silent: true,
    onSuccess: () => setCanOpenHome(areAnswersUnchanged()),
  });
  // If another screen or a sheet covers the questions, wait until the user has closed it before opening the home
  // screen. Otherwise that screen or sheet would suddenly disappear.
  useCallWhenScreenIsVisible(canOpenHome, continueAfterSignIn);
  const saveMutation = useSaveAnswersMutation(
    () => areAnswersUnchanged() && startupDataMutation.mutate(),
    true,
  );
  const save = (answersToSave: OnboardingAnswer[]) => {
    savedAnswersRef.current = answers;
    saveMutation.mutate(answersToSave);
  };
  return { save, isSaving: saveMutation.isLoading || startupDataMutation.isLoading || canOpenHome };
}
