import { useCreateCommentMutation } from '@mirvela/data/src/community/comments';
import { createSentCommentWatcher } from '@mirvela/data/src/community/createComment';
import type { CommunityCommentItem, NewComment } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { MessageInputHandle } from '@mirvela/ui/src/inputs/MessageInput';
import type { OutgoingMessage } from '@mirvela/ui/src/inputs/messageDraft';
import { useMessageDraft } from '@mirvela/ui/src/inputs/useMessageDraft';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';

/** Pixels of the list that stay visible above a new comment after scrolling to it. */
const SPACE_ABOVE_COMMENT = 70;

export const getCommentKey = ({ id, accountId }: CommunityCommentItem) => `${id}-${accountId}`;

/** Scrolls to a comment after the next render. A new comment must be rendered before the list can scroll to it. */
function useScrollToComment() {
  const list = useRef<ListHandle>(null);
  const [targetComment, scrollToComment] = useState<CommunityCommentItem>();
  useEffect(() => {
    if (targetComment)
      list.current?.scrollToKey({
        key: getCommentKey(targetComment),
        viewOffset: -SPACE_ABOVE_COMMENT,
        animated: false,
      });
  }, [targetComment]);
  return { list, scrollToComment };
}

/**
 * Publishes comments and scrolls to them in the list. If sending fails, the text returns to the input, even if the user
 * has left the screen in the meantime. The list must use `getCommentKey` as its `keyExtractor`.
 */
export function useCommentComposer(
  draftKey: string,
  addToVisibleList: (comment: CommunityCommentItem) => Promise<void>,
) {
  const queryClient = useQueryClient();
  const input = useRef<MessageInputHandle>(null);
  const { list, scrollToComment } = useScrollToComment();
  const { draftStore, quotedMessage: quotedComment } = useMessageDraft<CommunityCommentItem>(draftKey);
  const messageBeingSent = useSyncExternalStore(
    draftStore.subscribe,
    () => draftStore.getDraft()?.messageBeingSent,
  );
  const { mutateAsync: createComment } = useCreateCommentMutation(async ({ data: comment }) => {
    await addToVisibleList(comment);
    input.current?.blur();
    scrollToComment(comment);
    Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(comment.questionId) });
  });

  function send(comment: NewComment, outgoingMessage: OutgoingMessage) {
    outgoingMessage.subscribeToLateDelivery = createSentCommentWatcher(queryClient, comment);
    return createComment(comment);
  }
  // While a reply is being sent, the input still shows its text, so the quoted comment must also stay visible.
  return { input, list, send, draftStore, replyTarget: quotedComment ?? messageBeingSent?.quotedMessage };
}
