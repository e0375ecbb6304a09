/*
 * Draws a comment as a card with author, text and age, either in full or as a short preview.
 * `ArticleComment` builds the content once and puts it into a pressable link or a plain view. In
 * the full layout, `ReportButton` lies over the card as its sibling. Its flag follows the
 * `reported` prop, which also decides what the next press does. Card and button share the size
 * constants at the bottom, which keeps the flag level with the avatar.
 */
import { MAX_CONTAINER_WIDTH, showToast } from '@mirvela/core';
import { useOptimisticCommentReportMutation } from '@mirvela/data/src/articles/comments';
import type { ArticleCommentRecord } from '@mirvela/data/src/articles/types';
import type { Id } from '@mirvela/data/src/client/path';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, PAGES, pushTo } from '@mirvela/navigation';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { resizeImage } from '@mirvela/ui/src/media/resizeImage';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

/** `Vertical` shows the whole comment, for a list. `Horizontal` shows a short preview, for a row of comments. */
export enum ArticleCommentType {
  /**
   * This value is 0, so a truthiness test would take it for a missing type. Compare with the enum
   * member instead.
   */
  Vertical,
  Horizontal,
}

type Props = {
  data?: Partial<ArticleCommentRecord>;
  articleId: Id;
  type?: ArticleCommentType;
  /** Whether pressing the card opens the list of all comments. That list itself sets this to false. */
  isLink?: boolean;
};

/** A reader's comment on an article. The report button isn't part of the link, so pressing it opens nothing. */
export function ArticleComment({
  data = {},
  articleId,
  type = ArticleCommentType.Vertical,
  isLink = true,
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.ITEM' });
  const styles = getStyles(useTheme().tokens);
  // 60% of the window or of the maximum container width, whichever is smaller. A window of 400
  // gives 240, provided the maximum is at least 400. The window hook also runs for the full
  // layout, because hooks can't be called conditionally.
  const previewWidth = 0.6 * Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH);
  // The defaults replace undefined but not null. `reported` and `profile` have none here:
  // `ReportButton` has a default for the first, and optional chaining covers the second.
  const { id = 0, comment = '', registrationDate = '', reported, profile, isAnonymous = false } = data;
  const isPreview = type === ArticleCommentType.Horizontal;
  // `isAnonymous` wins even if the profile has a name. `||` also replaces an empty first name,
  // which `??` would keep.
  const author = isAnonymous ? t('ANONYMOUS') : profile?.firstName || t('ANONYMOUS_MEMBER');

  const content = (
    <>
      <View style={styles.author}>
        <Avatar
          alt=""
          size={AVATAR_SIZE}
          source={profile?.avatar && resizeImage(profile.avatar, { width: 100 })}
        />
        <Text numberOfLines={1} style={[styles.authorName, !isPreview && styles.besideReportButton]}>
          {author}
        </Text>
      </View>
      <View style={styles.body}>
        <Text numberOfLines={isPreview ? 2 : undefined} style={styles.text}>
          {comment}
        </Text>
        <Text style={styles.time}>{Date(registrationDate).getTimeAgo()}</Text>
      </View>
    </>
  );

  // Later styles win, so the preview lowers the padding from 16 to 12 and the gap from 12 to 8.
  // Only the preview gets a width of its own.
  const cardStyle = [styles.card, isPreview && [styles.preview, { width: previewWidth }]];
  return (
    <View>
      {isLink ? (
        <Press
          role="link"
          style={cardStyle}
          pressedStyle={styles.pressed}
          href={getScreenUrl(PAGES.ARTICLE_COMMENTS.COMPONENT, { articleId })}
          onPress={() => pushTo(PAGES.ARTICLE_COMMENTS.COMPONENT, { articleId })}
        >
          {content}
        </Press>
      ) : (
        <View style={cardStyle}>{content}</View>
      )}
      {!isPreview && <ReportButton commentId={id} reported={reported} articleId={articleId} />}
    </View>
  );
}

type ReportButtonProps = { commentId: Id; reported?: boolean; articleId: Id };

/** Reports the comment to the editors. Pressing it again withdraws the report. */
function ReportButton({ commentId, reported = false, articleId }: ReportButtonProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.ITEM' });
  const { tokens } = useTheme();
  const { mutate: updateReport } = useOptimisticCommentReportMutation(commentId, articleId);
  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={t('REPORT')}
      aria-pressed={reported}
      style={reportButtonStyle}
      onPress={() => {
        // Only a new report shows a toast. A withdrawal is visible just through the flag.
        if (!reported) showToast({ text: t('REPORT_COMMENT_SUCCESS') });
        // The mutation gets the old and the new value: false to true for a report, true to false
        // for its withdrawal.
        updateReport({ from: reported, to: !reported });
      }}
    >
      <Icon
        size={FLAG_SIZE}
        name={reported ? 'FlagFilled' : 'FlagOutlined'}
        color={reported ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR}
      />
    </Press>
  );
}

/**
 * These constants must stay above `reportButtonStyle`, which reads them while the module loads.
 * The components further up may use them as well, because they read them only when they render.
 */
const AVATAR_SIZE = 34;
const CARD_PADDING = 16;
const FLAG_SIZE = 24;

/**
 * The offsets count from the wrapper around the card, so the 1 makes up for the card's border. The
 * top is 16 + (34 - 24) / 2 + 1 = 22, which puts the middle of the flag at 34. The avatar starts
 * at 17 and also has its middle at 34.
 */
const reportButtonStyle = {
  position: 'absolute',
  // Centred beside the avatar.
  top: CARD_PADDING + (AVATAR_SIZE - FLAG_SIZE) / 2 + 1,
  left: CARD_PADDING + 1,
} as const;

/**
 * In the full layout the author's name gets 24 + 8 = 32 of padding on the left, so that a long
 * name ends before the flag. A changed card padding or border width also affects the position in
 * `reportButtonStyle`; the border's 1 is written there by hand.
 */
const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: CARD_PADDING,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    preview: { minHeight: 150, padding: 12, gap: 8 },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    author: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    authorName: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    besideReportButton: { paddingLeft: FLAG_SIZE + 8 },
    body: { flexGrow: 1, justifyContent: 'space-between', gap: 8 },
    text: { fontSize: 13, lineHeight: 24 },
    time: { color: TEXT.REGULAR, fontSize: 11 },
  }),
);
