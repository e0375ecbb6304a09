/*
 * Draws a comment as a thread and gives that thread a function that adds the first related
 * comment, if there is one; a reply press on it calls the `openThread` that the thread passes in.
 */
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { memo } from 'react';
import { CommunityComment } from '../thread/CommunityComment';
import { CommunityRenderThreadTypes, Thread } from '../thread/Thread';

/** A comment with its first reply. */
export const QuestionComment = memo(function QuestionComment({ comment }: { comment: CommunityCommentItem }) {
  const firstReply = comment.relatedComments?.[0];
  return (
    <Thread
      {...comment}
      pageName={CommunityRenderThreadTypes.CommunityPostDetail}
      append={(openThread) => firstReply && <CommunityComment item={firstReply} onReplyPress={openThread} />}
    />
  );
});
