import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { type Place, useCreateCommentMutation } from '@mirvela/data/src/community/comments';
import { lateCommentWatcher } from '@mirvela/data/src/community/findComment';
import type { CommunityCommentItem, NewComment } from '@mirvela/data/src/community/types';
import { useQueryClient } from '@mirvela/data/src/query/useQueryClient';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import type { GrowingInputHandle } from '@mirvela/ui/src/inputs/GrowingInput';
import { useUnsent } from '@mirvela/ui/src/inputs/useUnsent';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { useEffect, useRef, useState } from 'react';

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

type SetTarget = (change: (target?: CommunityCommentItem) => CommunityCommentItem | undefined) => void;

/**
 * Publishes what she writes below a list of comments, and shows it there. What fails waits in its field, also when she
 * has left. The list has its keys from `keyOf`.
 */
export function useCommenting(
  name: string,
  place: Place,
  setTarget: SetTarget = () => undefined,
  chosen?: CommunityCommentItem,
) {
  const cache = useQueryClient();
  const { data: profile } = useProfileQuery(false);
  const input = useRef<GrowingInputHandle>(null);
  const { list, show } = useShownRow();
  const watch = useUnsent(`${profile?.accountId} ${name}`, input, setTarget, chosen);
  const { mutateAsync: create } = useCreateCommentMutation(place, (comment) => {
    input.current?.blur();
    show(comment);
    Analytics.logEvent(AnalyticsEvents.CommentCommunity, { questionId: String(comment.questionId) });
  });

  async function send(comment: NewComment, target?: CommunityCommentItem) {
    const whenLate = lateCommentWatcher(cache, comment);
    const onFailure = watch({ message: comment.comment, quoted: target, whenLate });
    try {
      await create(comment);
    } catch (failure) {
      onFailure();
      throw failure;
    }
    // Meanwhile she may have turned to another one.
    setTarget((now) => (now === target ? undefined : now));
  }
  return { input, list, send };
}
