import type { PagedList } from '../query/pages';
import type { QueryKey } from '../query/types';
import { useQueryClient } from '../query/useQueryClient';
import type { CommunityCollectionPayload, CommunityQuestionCard } from './types';

type QuestionOrCollection = CommunityQuestionCard | CommunityCollectionPayload;

/** Matches every cached query with comment counts: lists of questions, collections and single questions. */
export const COMMENT_COUNT_QUERIES = {
  predicate: ({ queryKey }: { queryKey: QueryKey }) =>
    /^\/?v2\/community\/(questions|collection)/.test(String(queryKey[0])),
};

/** Adds one to a question's comment count in every cached query, so that all screens agree without a refetch. */
export function useIncrementCommentCount() {
  const { queryClient, setQueryData, setInfiniteQueryData } = useQueryClient();
  return (questionId: number) => {
    const incrementCommentCountIn = (questions: CommunityQuestionCard[] = []) => {
      // The server may omit `totalComments`: count from 0 then, because undefined + 1 would be NaN.
      for (const question of questions)
        if (question.id === questionId) question.totalComments = (question.totalComments ?? 0) + 1;
    };
    for (const { queryKey } of queryClient.getQueryCache().findAll(COMMENT_COUNT_QUERIES)) {
      setInfiniteQueryData<PagedList<CommunityQuestionCard>>(queryKey, (pages) => {
        for (const { data } of pages) incrementCommentCountIn(data.results);
      });
      setQueryData<QuestionOrCollection>(queryKey, (body) =>
        incrementCommentCountIn('questions' in body ? body.questions : [body]),
      );
    }
  };
}
