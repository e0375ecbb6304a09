import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { pushTo } from '@mirvela/navigation';
import { memo } from 'react';
import { CommunityComment } from '../thread/CommunityComment';
import { Thread } from '../thread/Thread';

/** A comment with its first reply. The reply buttons open the thread screen, because replies are written there. */
export const QuestionComment = memo(function QuestionComment({ comment }: { comment: CommunityCommentItem }) {
  const { id: commentId, relatedComments: replies = [] } = comment;
  const openThread = () => pushTo('CommunityThreadDetail', { commentId });
  const [firstReply] = replies;
  return (
    <Thread comment={comment} onReplyPress={openThread}>
      {firstReply && <CommunityComment item={firstReply} onReplyPress={openThread} />}
    </Thread>
  );
});
