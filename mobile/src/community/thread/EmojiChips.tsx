import { EmojiReactions } from '@mirvela/data/src/community/enums';
import { useCommunityEmojis, useEmojiReactionMutation } from '@mirvela/data/src/community/reactions';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { EmojiChip } from '@mirvela/ui/src/basics/EmojiChip';
import { StyleSheet, View } from 'react-native';

type Props = {
  comment: CommunityCommentItem;
  /** Tells that a press has added a reaction. */
  event: 'CommunityAddEmojiChips' | 'CommunityAddEmojiBottomSheet';
  backgroundColor?: string;
  selectedBorderColor?: string;
};

/** How others reacted to a comment. A press joins them, or takes that back. */
export function EmojiChips(props: Props) {
  const counts = Object.entries(props.comment.userReactionCount ?? {}).filter(([, count]) => count > 0);
  return counts.length > 0 && <Chips {...props} counts={counts} />;
}

function Chips({ comment, counts, ...chip }: Props & { counts: [string, number][] }) {
  // The screen's sheet is what reads them.
  const { data: emojis, isLoading } = useCommunityEmojis(false);
  if (isLoading) return null;
  return (
    <View style={styles.chips}>
      {counts.map(([id, count]) => (
        <Chip
          {...chip}
          // Phones use a row again for another comment.
          key={`${comment.id}-${id}`}
          commentId={comment.id}
          emojiId={Number(id)}
          emojiUnicode={emojis?.find((emoji) => String(emoji.id) === id)?.emojiUnicode}
          count={count}
          selected={comment.selectedReactions?.includes(id) ?? false}
        />
      ))}
    </View>
  );
}

type ChipProps = Omit<Props, 'comment'> & {
  commentId: number;
  emojiId: number;
  emojiUnicode?: string;
  count: number;
  selected: boolean;
};

function Chip({ commentId, emojiId, event, ...chip }: ChipProps) {
  const { selected, emojiUnicode = '' } = chip;
  const { mutate: react } = useEmojiReactionMutation(commentId, emojiId, () =>
    Analytics.logEvent(AnalyticsEvents[event], { emoji: emojiUnicode }),
  );
  const { Add, Remove } = EmojiReactions;
  return (
    <EmojiChip
      {...chip}
      onPress={() => react(selected ? { from: Add, to: Remove } : { from: Remove, to: Add })}
    />
  );
}

const styles = StyleSheet.create({
  chips: { flexDirection: 'row-reverse', flexWrap: 'wrap', gap: 8 },
});
