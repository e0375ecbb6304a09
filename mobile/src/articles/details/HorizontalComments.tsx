/*
 * Puts a row of comment previews and a composer below an article. The heading, the button to the
 * full list and the row appear only if there is at least one comment. The composer is outside that
 * condition, so the first comment can be written here too.
 */
import type { ArticleCommentRecord } from '@mirvela/data/src/articles/types';
import type { Id } from '@mirvela/data/src/client/path';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGES, pushTo } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { HorizontalScroll } from '@mirvela/ui/src/basics/HorizontalScroll';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { StyleSheet, View } from 'react-native';
import { ArticleComment, ArticleCommentType } from '../comments/ArticleComment';
import { ArticleCommentComposer } from '../comments/ArticleCommentComposer';

/**
 * If `comments` is undefined, it becomes an empty list. The default doesn't replace `null`, so
 * callers must leave the prop out rather than pass `null`.
 */
type Props = { comments?: ArticleCommentRecord[]; articleId: Id };

/** Row of comment previews below an article, and a button to write a comment. */
export function HorizontalComments({ comments = [], articleId }: Props) {
  // `ArticleComments` uses USERS_COMMENTS_TITLE from this same prefix as its title without a
  // count, so a new wording shows up on both screens.
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.ARTICLES.COMMENTS.HORIZONTAL_COMMENTS',
  });
  // The button shows the length of the list received here, while the comments screen takes its
  // count from its own paged query.
  return (
    <View style={styles.section}>
      {comments.length > 0 && (
        <>
          <View style={styles.heading}>
            <Text role="heading" aria-level={2} style={styles.title}>
              {t('USERS_COMMENTS_TITLE')}
            </Text>
            <Button
              type="text"
              label={t('SHOW_ALL_COMMENTS', { commentsLength: comments.length })}
              onPress={() => pushTo(PAGES.ARTICLE_COMMENTS.COMPONENT, { articleId })}
            />
          </View>
          <HorizontalScroll contentContainerStyle={styles.scrollContent}>
            {comments.map((comment) => (
              <ArticleComment
                key={comment.id}
                data={comment}
                articleId={articleId}
                type={ArticleCommentType.Horizontal}
              />
            ))}
          </HorizontalScroll>
        </>
      )}
      <View style={styles.composer}>
        <ArticleCommentComposer articleId={articleId} />
      </View>
    </View>
  );
}

/**
 * The section has no horizontal padding of its own, so the heading, the row's content and the
 * composer each add it. For the row, the padding belongs to the scrolled content, so the cards can
 * move through the margin instead of being cut off at it.
 */
const styles = StyleSheet.create({
  section: { gap: 12, paddingBottom: PAGE.PADDING.VERTICAL },
  heading: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
  },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16 },
  scrollContent: { gap: 16, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  composer: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
});
