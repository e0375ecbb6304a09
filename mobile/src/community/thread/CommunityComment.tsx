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
  /** Quotes what it answers. */
  hasParentTxt?: boolean;
  onReplyPress: (item: CommunityCommentItem) => void;
  style?: StyleProp<ViewStyle>;
};

/** A reply in a thread. */
export const CommunityComment = memo(function CommunityComment({
  item,
  hasParentTxt = false,
  onReplyPress,
  style,
}: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const { userGroup, avatar, comment, rootCommentText } = item;
  const look = getCommentColors(userGroup, tokens);

  const pressAvatar = () => Analytics.logEvent(AnalyticsEvents.ClickDoctorAvatar);

  return (
    <View style={[styles.row, style]}>
      {/* It only tells that she tried: nothing for a keyboard or a screen reader. */}
      <Pressable
        accessible={false}
        tabIndex={-1}
        onPress={userGroup === CommunityUserGroup.Doctor ? pressAvatar : undefined}
      >
        <Avatar alt="" size={32} source={avatar} />
      </Pressable>
      <View style={[styles.bubble, { backgroundColor: look.bubble }]}>
        {userGroup === CommunityUserGroup.Person ? (
          <View style={styles.more}>
            <MoreButton comment={item} />
          </View>
        ) : (
          <CommunityCommentTitle item={item} titleColor={look.text} />
        )}
        {hasParentTxt && !!rootCommentText && (
          <Text numberOfLines={3} style={styles.quote}>
            {rootCommentText}
          </Text>
        )}
        <Text style={styles.text}>{comment}</Text>
        <EmojiChips
          comment={item}
          event="CommunityAddEmojiBottomSheet"
          backgroundColor={look.chip}
          selectedBorderColor={look.action}
        />
        <View style={styles.foot}>
          <Text style={[styles.date, { color: look.date }]}>{Date(getCommentDate(item)).getTimeAgo()}</Text>
          <ReactionButton comment={item} color={look.action} />
          <View style={[styles.line, { backgroundColor: look.separator }]} />
          <ReplyButton
            comment={item}
            color={look.action}
            textColor={look.text}
            onPress={() => onReplyPress(item)}
          />
        </View>
      </View>
    </View>
  );
});

const stylesOf = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: { flexDirection: 'row-reverse', gap: 8 },
    // The corner beside the avatar is square.
    bubble: { flex: 1, gap: 8, padding: 16, borderRadius: 12, borderTopRightRadius: 0 },
    more: { alignItems: 'flex-start' },
    quote: {
      paddingRight: 8,
      borderRightWidth: 2,
      borderRightColor: PRIMARY.MEDIUM,
      color: TEXT.REGULAR,
      fontSize: 12,
      lineHeight: 20,
    },
    text: { lineHeight: 24 },
    foot: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
    date: { flex: 1, fontSize: 12 },
    line: { width: 1, height: 16 },
  }),
);
