import { type Place, useCreateCommentMutation } from '@mirvela/data/src/community/comments';
import { lateCommentWatcher } from '@mirvela/data/src/community/findComment';
import type { CommunityCommentItem, NewComment } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import type { Sent } from '@mirvela/ui/src/inputs/unsent';
import { useUnsent } from '@mirvela/ui/src/inputs/useUnsent';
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
export function useCommenting(name: string, place: Place) {
  const cache = useQueryClient();
  const input = useRef<GrowingInputHandle>(null);
  const { list, show } = useShownRow();
  const { unsent, quoted } = useUnsent<CommunityCommentItem>(name);
  const onItsWay = useSyncExternalStore(unsent.subscribe, () => unsent.read()?.onItsWay);
  const { mutateAsync: create } = useCreateCommentMutation(place, (comment) => {
    input.current?.blur();
    show(comment);
    Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(comment.questionId) });
  });

  function send(comment: NewComment, sent: Sent) {
    sent.whenFound = lateCommentWatcher(cache, comment);
    return create(comment);
  }
  // While a comment is on its way it stands in the field, with what it answers.
  return { input, list, send, unsent, target: quoted ?? onItsWay?.quoted };
}
