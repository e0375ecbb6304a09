import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Date } from '@mirvela/date';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { MoreButton, ReactionButton, ReplyButton } from './CommentActions';
import { CommentReactions } from './CommentReactions';

type Props = {
  comment: CommunityCommentItem;
  onReplyPress: () => void;
  /** Replies to show below the comment. */
  children?: ReactNode;
};

/** A comment that was written directly below a question. The replies to it form a thread. */
export function Thread({ comment, onReplyPress, children }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const color = tokens.PRIMARY.REGULAR;
  return (
    <View style={styles.thread}>
      <View style={styles.header}>
        <Avatar alt="" size={32} source={comment.avatar} />
        <MoreButton comment={comment} />
      </View>
      <Text style={styles.text}>{comment.comment}</Text>
      <CommentReactions comment={comment} analyticsEvent="CommunityAddEmojiChips" />
      <View style={styles.footer}>
        <ReplyButton comment={comment} color={color} onPress={onReplyPress} />
        <Divider vertical style={styles.separator} />
        <ReactionButton comment={comment} color={color} />
        <Text style={styles.time}>{Date(comment.publishedDate).getTimeAgo()}</Text>
      </View>
      {children}
      <Divider style={styles.bottomDivider} />
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, TEXT }) =>
  StyleSheet.create({
    thread: {
      gap: 12,
      paddingTop: 16,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      backgroundColor: BACKGROUND.SURFACE,
    },
    header: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between' },
    text: { fontSize: 14, lineHeight: 24 },
    footer: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, minHeight: 24 },
    separator: { marginVertical: 4 },
    time: { marginRight: 'auto', color: TEXT.REGULAR, fontSize: 12 },
    bottomDivider: { marginTop: 4, marginHorizontal: -PAGE.PADDING.HORIZONTAL },
  }),
);
