import { useCommunityEmojis, useToggleReaction } from '@mirvela/data/src/community/reactions';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EmojiChip } from '@mirvela/ui/src/basics/EmojiChip';
import { StyleSheet, View } from 'react-native';

type Props = {
  comment: Pick<CommunityCommentItem, 'id' | 'userReactionCount' | 'selectedReactions'>;
  /** The analytics event to log when a press adds a reaction. */
  analyticsEvent: 'CommunityAddEmojiChips' | 'CommunityAddEmojiBottomSheet';
  backgroundColor?: string;
  selectedBorderColor?: string;
};

/** The reactions to a comment with their counts. A press adds the user's own reaction or removes it. */
export function CommentReactions(props: Props) {
  const reactionCounts = Object.entries(props.comment.userReactionCount ?? {}).filter(
    ([, count]) => count > 0,
  );
  return reactionCounts.length > 0 && <ReactionChips {...props} reactionCounts={reactionCounts} />;
}

function ReactionChips({
  comment,
  reactionCounts,
  ...chipProps
}: Props & { reactionCounts: [string, number][] }) {
  // `false`: don't request the emojis for every comment. `EmojiBottomSheet` loads them once for the screen.
  const { data: emojis, isLoading } = useCommunityEmojis(false);
  if (isLoading) return null;
  return (
    <View style={styles.chips}>
      {reactionCounts.map(([emojiId, count]) => (
        <ReactionChip
          {...chipProps}
          // Lists on phones reuse a row for another comment. The comment id in the key resets the state of the chip.
          key={`${comment.id}-${emojiId}`}
          commentId={comment.id}
          emojiId={Number(emojiId)}
          emojiUnicode={emojis?.find((emoji) => String(emoji.id) === emojiId)?.emojiUnicode}
          count={count}
          selected={comment.selectedReactions?.includes(emojiId) ?? false}
        />
      ))}
    </View>
  );
}

type ReactionChipProps = Omit<Props, 'comment'> & {
  commentId: number;
  emojiId: number;
  emojiUnicode?: string;
  count: number;
  selected: boolean;
};

function ReactionChip({ commentId, emojiId, analyticsEvent, ...chipProps }: ReactionChipProps) {
  const { selected, emojiUnicode = '' } = chipProps;
  const toggleReaction = useToggleReaction(commentId, emojiId, () =>
    Analytics.logEvent(AnalyticsEvents[analyticsEvent], { emoji: emojiUnicode }),
  );
  return <EmojiChip {...chipProps} onPress={() => toggleReaction(selected)} />;
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
});
