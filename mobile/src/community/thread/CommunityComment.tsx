/*
 * Shows one comment of a thread: avatar, title, optional quote, text, reactions and a footer with
 * date and buttons. The author's group selects one set of colors, which is handed to the child
 * components so that they match. Presses on the options and reaction buttons travel through the
 * context of `CommentSheets`, while a reply goes to the parent through `onReplyPress`.
 */
import { CommunityUserGroup } from '@mirvela/data/src/community/enums';
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Date } from '@mirvela/date';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { memo } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ReactionButton, ReplyButton } from './CommentActions';
import { CommentReactions } from './CommentReactions';
import { type EmojiBottomSheetRef, EnsureCommentSheets } from './CommentSheets';
import { CommunityCommentTitle } from './CommunityCommentTitle';
import { getCommentColors } from './commentColors';
import { getCommentDate } from './getCommentDate';

type Props = {
  /**
   * Passed on whole to the title and the reply handler, which need more than its text.
   */
  item: CommunityCommentItem;
  /** Shows the text of the comment that this one replies to. */
  hasParentTxt?: boolean;
  /**
   * Receives the comment itself, so that the parent can quote it and use its id as the target of
   * the reply.
   */
  onReplyPress: (item: CommunityCommentItem) => void;
  /** The `EmojiBottomSheet` of the screen. Not needed inside `CommentSheets`. */
  emojiBottomSheetRef?: EmojiBottomSheetRef;
  /**
   * Applied after the style of the row, so its values win, for example the padding that a list
   * sets.
   */
  style?: StyleProp<ViewStyle>;
};

/**
 * `memo` compares the props by identity. A new `onReplyPress` function or `style` object therefore
 * renders the comment again, even if the item is the same.
 */
export const CommunityComment = memo(function CommunityComment({
  item: comment,
  hasParentTxt: showsQuotedText = false,
  onReplyPress,
  emojiBottomSheetRef,
  style,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // The quote needs both `hasParentTxt` and a text in `rootCommentText`. The `!!` in the condition
  // matters: an empty string would otherwise become a direct child of the `View`, where React
  // Native expects text to be inside `Text`.
  const { userGroup, avatar, comment: text, rootCommentText: quotedText } = comment;
  // Must use the same group as the title, or the label color wouldn't fit the bubble.
  const colors = getCommentColors(userGroup, tokens);

  // Passed to the avatar for doctors only. For other groups, `onPress` is `undefined` and nothing
  // is logged.
  const logAvatarPress = () => Analytics.logEvent(AnalyticsEvents.ClickDoctorAvatar);

  // The title and `ReactionButton` read the sheets from the context, so they must be inside
  // `EnsureCommentSheets`. If sheets already surround the comment, it adds none and ignores
  // `emojiBottomSheetRef`.
  return (
    <EnsureCommentSheets emojiBottomSheetRef={emojiBottomSheetRef}>
      <View style={[styles.row, style]}>
        {/* A press is only logged for analytics. Keyboards and screen readers skip the avatar, because it does nothing. */}
        <Pressable
          accessible={false}
          tabIndex={-1}
          onPress={userGroup === CommunityUserGroup.Doctor ? logAvatarPress : undefined}
        >
          <Avatar alt="" size={32} source={avatar} />
        </Pressable>
        <View style={[styles.bubble, { backgroundColor: colors.bubble }]}>
          <CommunityCommentTitle item={comment} titleColor={colors.label} />
          {showsQuotedText && !!quotedText && (
            <Text numberOfLines={3} style={styles.quote}>
              {quotedText}
            </Text>
          )}
          <Text style={styles.text}>{text}</Text>
          <CommentReactions
            comment={comment}
            analyticsEvent="CommunityAddEmojiBottomSheet"
            backgroundColor={colors.chip}
            selectedBorderColor={colors.actionButton}
          />
          <View style={styles.footer}>
            <Text style={[styles.date, { color: colors.date }]}>
              {Date(getCommentDate(comment)).getTimeAgo()}
            </Text>
            <ReactionButton comment={comment} color={colors.actionButton} />
            <View style={[styles.separator, { backgroundColor: colors.separator }]} />
            <ReplyButton
              replyCount={comment.replyCount}
              color={colors.actionButton}
              textColor={colors.label}
              onPress={() => onReplyPress(comment)}
            />
          </View>
        </View>
      </View>
    </EnsureCommentSheets>
  );
});

/**
 * `flex: 1` gives the bubble what the avatar and the gap leave: in a row of 340, that is 340 - 32
 * - 8 = 300. On `date`, it pushes the buttons to the left end of the footer.
 */
const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', gap: 8 },
    // The corner next to the avatar is not rounded.
    bubble: { flex: 1, gap: 8, padding: 16, borderRadius: 12, borderTopRightRadius: 0 },
    quote: {
      paddingRight: 8,
      borderRightWidth: 2,
      borderRightColor: PRIMARY.MEDIUM,
      color: TEXT.REGULAR,
      fontSize: 12,
      lineHeight: 20,
    },
    text: { lineHeight: 24 },
    footer: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
    date: { flex: 1, fontSize: 12 },
    separator: { width: 1, height: 16 },
  }),
);
