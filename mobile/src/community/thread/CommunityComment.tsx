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
import { MoreButton, ReactionButton, ReplyButton } from './CommentActions';
import { CommunityCommentTitle } from './CommunityCommentTitle';
import { getCommentColors } from './commentColors';
import { EmojiChips } from './EmojiChips';
import { getCommentDate } from './getCommentDate';

type Props = {
  item: CommunityCommentItem;
  /** Shows the text of the comment that this one replies to. */
  hasParentTxt?: boolean;
  onReplyPress: (item: CommunityCommentItem) => void;
  style?: StyleProp<ViewStyle>;
};

export const CommunityComment = memo(function CommunityComment({
  item,
  hasParentTxt = false,
  onReplyPress,
  style,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const { userGroup, avatar, comment, rootCommentText } = item;
  const colors = getCommentColors(userGroup, tokens);

  const logAvatarPress = () => Analytics.logEvent(AnalyticsEvents.ClickDoctorAvatar);

  return (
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
        {userGroup === CommunityUserGroup.Person ? (
          <View style={styles.optionsButton}>
            <MoreButton comment={item} />
          </View>
        ) : (
          <CommunityCommentTitle item={item} titleColor={colors.text} />
        )}
        {hasParentTxt && !!rootCommentText && (
          <Text numberOfLines={3} style={styles.quote}>
            {rootCommentText}
          </Text>
        )}
        <Text style={styles.text}>{comment}</Text>
        <EmojiChips
          comment={item}
          analyticsEvent="CommunityAddEmojiBottomSheet"
          backgroundColor={colors.chip}
          selectedBorderColor={colors.action}
        />
        <View style={styles.footer}>
          <Text style={[styles.date, { color: colors.date }]}>{Date(getCommentDate(item)).getTimeAgo()}</Text>
          <ReactionButton comment={item} color={colors.action} />
          <View style={[styles.separator, { backgroundColor: colors.separator }]} />
          <ReplyButton
            comment={item}
            color={colors.action}
            textColor={colors.text}
            onPress={() => onReplyPress(item)}
          />
        </View>
      </View>
    </View>
  );
});

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', gap: 8 },
    // The corner next to the avatar is not rounded.
    bubble: { flex: 1, gap: 8, padding: 16, borderRadius: 12, borderTopRightRadius: 0 },
    optionsButton: { alignItems: 'flex-start' },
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
