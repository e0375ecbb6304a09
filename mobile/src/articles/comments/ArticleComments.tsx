/*
 * Shows all comments of one article as a paged list, with a composer in the footer. A single
 * comments query supplies the page state, the title, the footer and the list, so they change
 * together.
 */
import { useArticleComments } from '@mirvela/data/src/articles/comments';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { PagedList } from '@mirvela/ui/src/lists/PagedList';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { ArticleComment } from './ArticleComment';
import { ArticleCommentComposer } from './ArticleCommentComposer';

export function ArticleComments() {
  const { articleId } = useParams('ArticleComments');
  const { t } = useLanguage(Namespace.Mobile);
  const comments = useArticleComments(true, articleId);
  const { pagingInfo } = comments;
  // A count of 0 is falsy, so an article without comments gets the same plain title as one whose
  // paging info hasn't arrived yet. The footer checks `pagingInfo` itself, so the composer still
  // appears when the count is 0.
  const title = pagingInfo?.count
    ? t('SCREENS.ARTICLE_COMMENTS.TITLE', { replace: { count: pagingInfo.count } })
    : t('COMPONENTS.ARTICLES.COMMENTS.HORIZONTAL_COMMENTS.USERS_COMMENTS_TITLE');
  return (
    <Page
      {...getPageState(comments)}
      hasHorizontalPadding={false}
      centered={false}
      header={<Header title={title} />}
      footer={pagingInfo && <ArticleCommentComposer articleId={articleId} />}
    >
      <PagedList
        query={comments}
        gap={12}
        renderItem={({ item }) => <ArticleComment data={item} articleId={articleId} isLink={false} />}
      />
    </Page>
  );
}
