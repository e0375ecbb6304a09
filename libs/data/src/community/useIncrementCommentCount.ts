import type { PagedList } from '../query/pages';
import type { QueryKey } from '../query/types';
import { useQueryClient } from '../query/useQueryClient';
import type { CommunityCollectionPayload, CommunityQuestionCard } from './types';

type Body = CommunityQuestionCard | CommunityCollectionPayload;

/** Finds the lists of questions, the collections and the questions' own pages in the cache. */
export const COMMENT_COUNT_QUERIES = {
  predicate: ({ queryKey }: { queryKey: QueryKey }) =>
    /^\/?v2\/community\/(questions|collection)/.test(String(queryKey[0])),
};

/** Counts a new comment wherever its question shows. */
export function useIncrementCommentCount() {
  const { queryClient, setQueryData, setInfiniteQueryData } = useQueryClient();
  return (questionId: number) => {
    const count = (questions: CommunityQuestionCard[] = []) => {
      // What wasn't counted before stays so.
      for (const question of questions)
        if (question.id === questionId) question.totalComments = (question.totalComments ?? 0) + 1;
    };
    for (const { queryKey } of queryClient.getQueryCache().findAll(COMMENT_COUNT_QUERIES)) {
      setInfiniteQueryData<PagedList<CommunityQuestionCard>>(queryKey, (pages) => {
        for (const { data } of pages) count(data.results);
      });
      setQueryData<Body>(queryKey, (body) => count('questions' in body ? body.questions : [body]));
    }
  };
}
