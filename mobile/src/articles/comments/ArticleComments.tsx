import { useArticleComments } from '@mirvela/data/src/articles/comments';
import type { ArticleCommentRecord } from '@mirvela/data/src/articles/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { ListFooter } from '@mirvela/ui/src/basics/ListFooter';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { Page } from '@mirvela/ui/src/page/Page';
import { StyleSheet, View } from 'react-native';
import { ArticleComment } from './ArticleComment';
import { ArticleCommentComposer } from './ArticleCommentComposer';

/** All that readers wrote about an article. */
export function ArticleComments() {
  const { articleId } = useParams('ArticleComments');
  const { t } = useLanguage(Namespace.Mobile);
  const { data, pagingInfo, isError, error, hasNextPage, isFetchingNextPage, fetchNextPage, refetch } =
    useArticleComments(true, articleId);
  const title = pagingInfo
    ? t('SCREENS.ARTICLE_COMMENTS.TITLE', { replace: { count: pagingInfo.count } })
    : t('COMPONENTS.ARTICLES.COMMENTS.HORIZONTAL_COMMENTS.USERS_COMMENTS_TITLE');
  return (
    <Page
      hasHorizontalPadding={false}
      centered={false}
      isLoading={!pagingInfo && !isError}
      isError={!pagingInfo && isError}
      errorMessage={error.message}
      onRetry={refetch}
      header={<Header title={title} />}
      footer={pagingInfo && <ArticleCommentComposer articleId={articleId} />}
    >
      <List<ArticleCommentRecord>
        data={data}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item }) => (
          <View style={styles.row}>
            <ArticleComment data={item} articleId={articleId} />
          </View>
        )}
        ListFooterComponent={<ListFooter isLoading={isFetchingNextPage} />}
        onEndReached={() => {
          if (hasNextPage && !isFetchingNextPage) fetchNextPage();
        }}
        contentContainerStyle={styles.content}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: PAGE.PADDING.VERTICAL },
  row: { paddingHorizontal: 16, paddingBottom: 12 },
});
