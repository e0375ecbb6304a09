import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import type { ValueOf } from '@mirvela/data/src/valueOf';
import { Date } from '@mirvela/date';
import { pushTo } from '@mirvela/navigation';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { MoreButton, ReactionButton, ReplyButton } from './CommentActions';
import { CommentReactions } from './CommentReactions';
import { type EmojiBottomSheetRef, EnsureCommentSheets } from './CommentSheets';

/** The screen that shows a `Thread`. */
export const CommunityRenderThreadTypes = {
  /** The reply button opens the thread screen, because replies are written there. */
  CommunityPostDetail: 'COMMUNITY_POST_DETAIL',
  /** The reply button calls `onReplyPress`. */
  CommunityThreadDetail: 'COMMUNITY_THREAD_DETAIL',
} as const;
export type CommunityRenderThreadTypes = ValueOf<typeof CommunityRenderThreadTypes>;

type CommentFields =
  'id' | 'avatar' | 'comment' | 'publishedDate' | 'replyCount' | 'selectedReactions' | 'userReactionCount';

type Props = Pick<CommunityCommentItem, CommentFields> & {
  pageName: CommunityRenderThreadTypes;
  onReplyPress?: () => void;
  /** Creates the content below the comment. Receives what the reply button does. */
  append?: (handleReplyPress: () => void) => ReactNode;
  /** The `EmojiBottomSheet` of the screen. Not needed inside `CommentSheets`. */
  emojiBottomSheetRef?: EmojiBottomSheetRef;
  style?: StyleProp<ViewStyle>;
};

/** A comment that was written directly below a question. The replies to it form a thread. */
export function Thread({
  pageName,
  onReplyPress = () => {},
  append,
  emojiBottomSheetRef,
  style,
  ...comment
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const color = tokens.PRIMARY.REGULAR;
  const handleReplyPress =
    pageName === CommunityRenderThreadTypes.CommunityPostDetail
      ? () => pushTo('CommunityThreadDetail', { commentId: comment.id })
      : onReplyPress;
  return (
    <EnsureCommentSheets emojiBottomSheetRef={emojiBottomSheetRef}>
      <View style={[styles.thread, style]}>
        <View style={styles.header}>
          <Avatar alt="" size={32} source={comment.avatar} />
          <MoreButton comment={comment} />
        </View>
        <Text style={styles.text}>{comment.comment}</Text>
        <CommentReactions comment={comment} analyticsEvent="CommunityAddEmojiChips" />
        <View style={styles.footer}>
          <ReplyButton replyCount={comment.replyCount} color={color} onPress={handleReplyPress} />
          <Divider vertical style={styles.separator} />
          <ReactionButton comment={comment} color={color} />
          <Text style={styles.time}>{Date(comment.publishedDate).getTimeAgo()}</Text>
        </View>
        {append?.(handleReplyPress)}
        <Divider style={styles.bottomDivider} />
      </View>
    </EnsureCommentSheets>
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
