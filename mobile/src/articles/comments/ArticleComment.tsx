import { MAX_CONTAINER_WIDTH, showToast } from '@mirvela/core';
import { useArticleCommentReportMutation } from '@mirvela/data/src/articles/comments';
import type { ArticleCommentRecord } from '@mirvela/data/src/articles/types';
import type { Id } from '@mirvela/data/src/client/path';
import { Date } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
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
  Vertical,
  Horizontal,
}

type Props = { data: ArticleCommentRecord; articleId: Id; type?: ArticleCommentType };

/** A reader's comment on an article. Pressing a preview opens the list of all comments. */
export function ArticleComment({ data, articleId, type = ArticleCommentType.Vertical }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.ITEM' });
  const styles = getStyles(useTheme().tokens);
  const previewWidth = 0.6 * Math.min(useWindowDimensions().width, MAX_CONTAINER_WIDTH);
  const { comment = '', registrationDate, profile, isAnonymous = false } = data;
  const isPreview = type === ArticleCommentType.Horizontal;
  const author = isAnonymous ? t('ANONYMOUS') : profile?.firstName || t('ANONYMOUS_MEMBER');

  const content = (
    <>
      <View style={styles.author}>
        <Avatar alt="" size={34} source={profile?.avatar && resizeImage(profile.avatar, { width: 100 })} />
        <Text numberOfLines={1} style={styles.authorName}>
          {author}
        </Text>
        {!isPreview && <ReportButton data={data} articleId={articleId} />}
      </View>
      <View style={styles.body}>
        <Text numberOfLines={isPreview ? 2 : undefined} style={styles.text}>
          {comment}
        </Text>
        <Text style={styles.time}>{Date(registrationDate).getTimeAgo()}</Text>
      </View>
    </>
  );

  if (!isPreview) return <View style={styles.card}>{content}</View>;
  return (
    <Press
      role="link"
      style={[styles.card, styles.preview, { width: previewWidth }]}
      pressedStyle={styles.pressed}
      onPress={() => pushTo(PAGES.ARTICLE_COMMENTS.COMPONENT, { articleId })}
    >
      {content}
    </Press>
  );
}

/** Reports the comment to the editors. Pressing it again withdraws the report. */
function ReportButton({ data: { id, reported = false }, articleId }: Pick<Props, 'data' | 'articleId'>) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.ITEM' });
  const { tokens } = useTheme();
  const { mutate: updateReport } = useArticleCommentReportMutation(id, articleId);
  return (
    <Press
      fadeOnPress
      role="button"
      aria-label={t('REPORT')}
      aria-pressed={reported}
      onPress={() => {
        if (!reported) showToast({ text: t('REPORT_COMMENT_SUCCESS') });
        updateReport({ from: reported, to: !reported });
      }}
    >
      <Icon
        name={reported ? 'FlagFilled' : 'FlagOutlined'}
        color={reported ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR}
      />
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, TEXT }) =>
  StyleSheet.create({
    card: {
      gap: 12,
      padding: 16,
      borderWidth: 1,
      borderRadius: 16,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    preview: { minHeight: 150, padding: 12, gap: 8 },
    pressed: { backgroundColor: BACKGROUND.LIGHTER },
    author: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    authorName: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
    body: { flexGrow: 1, justifyContent: 'space-between', gap: 8 },
    text: { fontSize: 13, lineHeight: 24 },
    time: { color: TEXT.REGULAR, fontSize: 11 },
  }),
);
