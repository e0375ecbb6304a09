import { type CommentListUpdater, useCreateCommentMutation } from '@mirvela/data/src/community/comments';
import { createLateCommentWatcher } from '@mirvela/data/src/community/createComment';
import type { CommunityCommentItem, NewComment } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import type { SentMessage } from '@mirvela/ui/src/inputs/messageDraft';
import { useMessageDraft } from '@mirvela/ui/src/inputs/useMessageDraft';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';

/** How much of what stands above her comment stays in sight. */
const ABOVE = 70;

export const keyOf = ({ id, accountId }: CommunityCommentItem) => `${id}-${accountId}`;

/** Goes to a row of a list, where that stands by now: what has just come in is drawn first. */
function useShownRow() {
  const list = useRef<ListHandle>(null);
  const [comment, show] = useState<CommunityCommentItem>();
  useEffect(() => {
    if (comment) list.current?.scrollToKey({ key: keyOf(comment), viewOffset: -ABOVE, animated: false });
  }, [comment]);
  return { list, show };
}

/**
 * Publishes what she writes below a list of comments, and shows it there. What fails waits in its field, also when she
 * has left. The list has its keys from `keyOf`.
 */
export function useCommentComposer(name: string, place: CommentListUpdater) {
  const cache = useQueryClient();
  const input = useRef<GrowingInputHandle>(null);
  const { list, show } = useShownRow();
  const { messageDraft, quoted } = useMessageDraft<CommunityCommentItem>(name);
  const onItsWay = useSyncExternalStore(messageDraft.subscribe, () => messageDraft.read()?.inFlight);
  const { mutateAsync: create } = useCreateCommentMutation(place, (comment) => {
    input.current?.blur();
    show(comment);
    Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(comment.questionId) });
  });

  function send(comment: NewComment, sent: SentMessage) {
    sent.watchForLateDelivery = createLateCommentWatcher(cache, comment);
    return create(comment);
  }
  // While a comment is on its way it stands in the field, with what it answers.
  return { input, list, send, messageDraft, replyTarget: quoted ?? onItsWay?.quoted };
}
