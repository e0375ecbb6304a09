import { useArticleDetails } from '@mirvela/data/src/articles/articles';
import { useArticlesBookmarkMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { type Id, path } from '@mirvela/data/src/client/path';
import { URLS } from '@mirvela/data/src/client/urls';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { getScrollPercentage } from './getScrollPercentage';
import { HorizontalComments } from './HorizontalComments';
import { ReadingProgress } from './ReadingProgress';
import { useReadingTracker } from './useReadingTracker';
import { Vote } from './Vote';

/** Another article on the same screen remounts it. */
export function ArticleDetails() {
  const { articleId } = useParams('ArticleDetails');
  return <Article key={articleId} articleId={articleId} />;
}

/** The server's own page, with what she and others think of it beneath. */
function Article({ articleId }: { articleId: Id }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLE_DETAIL' });
  const article = useArticleDetails(true, articleId);
  const { data: details } = article;
  const { mutate: mark } = useArticlesBookmarkMutation(articleId);
  const [title, setTitle] = useState('');
  const [isRead, setRead] = useState(false);
  const percent = useSharedValue(0);
  const { report, updateProgress } = useReadingTracker(articleId);

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const scrolled = getScrollPercentage(nativeEvent);
    percent.set(scrolled);
    updateProgress(scrolled);
  }

  const saved = details?.saved ?? false;
  const bookmark = details && {
    saved,
    handler() {
      Toast.show({ text: t(saved ? 'REMOVE_BOOKMARK' : 'ADD_BOOKMARK') });
      mark({ from: saved, to: !saved });
    },
  };

  return (
    <Page
      {...getPageState(article.isLoadingError && article, { notFoundMessage: t('GONE') })}
      isScrollable
      tabIndex={0}
      hasHorizontalPadding={false}
      onScroll={handleScroll}
      header={
        <>
          <Header title={title} bookmark={bookmark} onBack={report} />
          <ReadingProgress percent={percent} />
        </>
      }
    >
      <WebView
        testID="article"
        url={`${FetchApi.baseURL}${URLS.ARTICLES}${path`${articleId}/view/`}`}
        headers={{ ...FetchApi.getAuthorizationHeader() }}
        onTitle={setTitle}
        onLoadCompleted={() => setRead(true)}
      />
      {/* Together, once the article has its height: nothing of it moves then. */}
      {isRead && details && (
        <>
          <Vote articleId={articleId} data={details} />
          <HorizontalComments articleId={articleId} comments={details.comments} />
        </>
      )}
    </Page>
  );
}
