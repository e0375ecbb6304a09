import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { pushTo } from '@mirvela/navigation';
import { memo } from 'react';
import { CommunityComment } from '../thread/CommunityComment';
import { Thread } from '../thread/Thread';

/** A comment with its first reply. The reply buttons open the thread screen, because replies are written there. */
export const QuestionComment = memo(function QuestionComment({ comment }: { comment: CommunityCommentItem }) {
  const { id: commentId, relatedComments = [] } = comment;
  const openThread = () => pushTo('CommunityThreadDetail', { commentId });
  const [reply] = relatedComments;
  return (
    <Thread comment={comment} onReplyPress={openThread}>
      {reply && <CommunityComment item={reply} onReplyPress={openThread} />}
    </Thread>
  );
});
