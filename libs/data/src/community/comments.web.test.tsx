/*
 * Renders the comment hooks together against a fake `FetchApi.instance` and checks the cached
 * lists after a new comment and after a reaction. Question 1 starts empty and receives the
 * comment. Question 7 has comment 9, whose count rises from 2 to 3 and falls back once the request
 * fails. The fake keeps that request pending until the raised count has been checked.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { FetchApi } from '../client/FetchApi';
import { QueryClientProvider } from '../query/QueryClientProvider';
import {
  useCommunityQuestionCommentList,
  useCreateCommentMutation,
  useUpdateQuestionComments,
} from './comments';
import { CommunityCommentSort, EmojiReactions } from './enums';
import { useEmojiReactionMutation } from './hooksForOtherPrograms';

const { Newest } = CommunityCommentSort;

function useComments() {
  // A list without comments. The server omits its `results`.
  const emptyList = useCommunityQuestionCommentList(1, Newest, []);
  const list = useCommunityQuestionCommentList(7, Newest, []);
  const { callback: addToList } = useUpdateQuestionComments(1);
  // The question, sort and filters must equal those of `emptyList`, because together they form the
  // key of the cached list.
  const { mutateAsync: createComment } = useCreateCommentMutation(({ data }) => addToList(data, Newest, []));
  const { mutateAsync: changeReaction } = useEmojiReactionMutation();
  return { emptyList: emptyList.data, list: list.data, createComment, changeReaction };
}

test('comments and reactions appear at once, also if a list had no `results`, and a failed reaction disappears', async () => {
  let rejectReaction = () => {};
  const comments = [{ id: 9, userReactionCount: { 5: 2 } }];
  const instance = {
    get: async (_path: string, { params }: { params: { questionId: number } }) => ({
      data: params.questionId === 1 ? { count: 0 } : { count: 1, results: comments },
    }),
    post: (path: string) =>
      path.endsWith('create')
        ? Promise.resolve({ data: { id: 10, questionId: 1 } })
        : new Promise((_resolve, reject) => {
            rejectReaction = () => reject(new Error());
          }),
  };
  // The hooks read `FetchApi.instance` when they send a request, so the fake has to be in place
  // before they render.
  Object.assign(FetchApi, { instance });
  const { result } = renderHook(useComments, { wrapper: QueryClientProvider });
  await waitFor(() => expect(result.current.list).toHaveLength(1));

  await act(() => result.current.createComment({ comment: 'a', questionId: 1 }));
  expect(result.current.emptyList.map(({ id }) => id)).toEqual([10]);

  const reaction = { commentId: 9, emojiId: 5, reaction: EmojiReactions.Add };
  // The request stays pending until `rejectReaction` runs, so awaiting the mutation here would
  // hang. The `catch` keeps the expected failure from becoming an unhandled rejection.
  await act(async () => void result.current.changeReaction(reaction).catch(() => undefined));
  expect(result.current.list).toEqual([{ id: 9, userReactionCount: { 5: 3 }, selectedReactions: ['5'] }]);
  await act(async () => rejectReaction());
  await waitFor(() => expect(result.current.list[0]?.userReactionCount).toEqual({ 5: 2 }));
});
