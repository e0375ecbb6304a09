/*
 * Provides the buttons of a comment for more options, reactions and replies. The first two don't
 * hold a sheet themselves: they pass the comment to the functions from `useCommentSheets`, so one
 * set of sheets can serve a whole screen. The reply button knows nothing about the comment and
 * leaves the press to its parent.
 */
import type { CommunityCommentItem } from '@mirvela/data/src/community/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { RefObject } from 'react';
import { StyleSheet } from 'react-native';
import { useCommentSheets } from './CommentSheets';

type MoreButtonProps = {
  /**
   * The id is enough, because the options sheet needs it just for the report.
   */
  comment: Pick<CommunityCommentItem, 'id'>;
  /** The options sheet of this comment. Without it, the button opens the one of `CommentSheets`. */
  optionsBottomSheetRef?: RefObject<BottomSheetHandle | null>;
};

export function MoreButton({ comment, optionsBottomSheetRef }: MoreButtonProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY' });
  const { tokens } = useTheme();
  // `undefined` if there is no `CommentSheets` around the button. Without an own sheet, a press
  // then logs the event but opens nothing.
  const commentSheets = useCommentSheets();
  return (
    <Icon
      name="MoreVert"
      size={20}
      color={tokens.TEXT.REGULAR}
      aria-label={t('COMMENT_OPTIONS_BOTTOM_SHEET.OTHER_OPTIONS')}
      onPress={() => {
        Analytics.logEvent(AnalyticsEvents.CommunitySelectMoreOptionsButton);
        // Tests the ref, not its `current`. If a ref is passed but its sheet isn't mounted, the
        // shared sheet doesn't open instead.
        if (optionsBottomSheetRef) optionsBottomSheetRef.current?.present();
        else commentSheets?.openOptionsSheet(comment);
      }}
    />
  );
}

type ReactionButtonProps = {
  /**
   * `selectedReactions` goes along with the id, so that the sheet can mark the emojis the user has
   * already chosen.
   */
  comment: Pick<CommunityCommentItem, 'id' | 'selectedReactions'>;
  color: string;
};

export function ReactionButton({ comment, color }: ReactionButtonProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.COMMUNITY' });
  const commentSheets = useCommentSheets();
  return (
    <Icon
      name="Reaction"
      size={20}
      color={color}
      aria-label={t('EMOJI_BOTTOMSHEET.FEEDBACK_TO_COMMENT')}
      onPress={() => commentSheets?.openReactionSheet(comment)}
    />
  );
}

type ReplyButtonProps = {
  /**
   * With 3, the label ends in "(3)". With 0, it has no number.
   */
  replyCount: number;
  color: string;
  /**
   * The color of the label. Without it, the label has the color of the icon.
   */
  textColor?: string;
  onPress: () => void;
};

/**
 * `color` must stand before `textColor` here, because a default value can read only parameters
 * that are already set.
 */
export function ReplyButton({ replyCount, color, textColor = color, onPress }: ReplyButtonProps) {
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
