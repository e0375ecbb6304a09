import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';
import { useCommentSheets } from './CommentSheets';

type Props = { comment: CommunityCommentItem };

export function MoreButton({ comment }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY' });
  const { tokens } = useTheme();
  const { openOptionsSheet } = useCommentSheets();
  return (
    <Icon
      name="MoreVert"
      size={20}
      color={tokens.TEXT.REGULAR}
      aria-label={t('COMMENT_OPTIONS_BOTTOM_SHEET.OTHER_OPTIONS')}
      onPress={() => openOptionsSheet(comment)}
    />
  );
}

type ColoredProps = Props & { color: string };

export function ReactionButton({ comment, color }: ColoredProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY' });
  const { openReactionSheet } = useCommentSheets();
  return (
    <Icon
      name="Reaction"
      size={20}
      color={color}
      aria-label={t('EMOJI_BOTTOMSHEET.FEEDBACK_TO_COMMENT')}
      onPress={() => openReactionSheet(comment)}
    />
  );
}

export function ReplyButton({
  comment: { replyCount },
  color,
  textColor = color,
  onPress,
}: ColoredProps & { textColor?: string; onPress: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY.COMMENT' });
  return (
    <Press fadeOnPress role="button" style={styles.reply} onPress={onPress}>
      <Icon name="Reply" size={12} color={color} />
      <Text style={[styles.label, { color: textColor }]}>
        {replyCount ? `${t('REPLY')} (${replyCount})` : t('REPLY')}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  reply: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  label: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
});
