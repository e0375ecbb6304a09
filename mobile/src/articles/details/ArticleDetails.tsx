/*
 * Shows one article: a web view loads the text, while a separate query supplies the bookmark
 * state, the vote and the comments. Scrolling feeds one percentage to both the progress bar and
 * the reading tracker, whose report is also the header's back handler. The vote and the comments
 * wait until the web view has finished and the article data has arrived.
 */
import { useArticleDetails } from '@mirvela/data/src/articles/articles';
import { useOptimisticBookmarkMutation } from '@mirvela/data/src/articles/bookmarksAndVotes';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { encodeUrl, type Id } from '@mirvela/data/src/client/path';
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

/** Remounts the page when `articleId` changes. Otherwise the old article's title and reading time would remain. */
export function ArticleDetails() {
  const { articleId } = useParams('ArticleDetails');
  return <Article key={articleId} articleId={articleId} />;
}

/** The article itself is a web page from the server. The app adds the vote and the comments below it. */
function Article({ articleId }: { articleId: Id }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ARTICLE_DETAIL' });
  const articleQuery = useArticleDetails(true, articleId);
  const { data: article } = articleQuery;
  const { mutate: updateBookmark } = useOptimisticBookmarkMutation(articleId);
  const [title, setTitle] = useState('');
  // The comments need only an end to 'loading', but the vote needs 'loaded'. After a failed load,
  // the comments can still appear without the vote.
  const [textStatus, setTextStatus] = useState<'loading' | 'loaded' | 'failed'>('loading');
  // Neither this shared value nor the tracker's ref re-renders the page, so scrolling doesn't
  // render the web view again.
  const scrollPercentage = useSharedValue(0);
  const { reportProgress, updateProgress } = useReadingTracker(articleId);

  function handleScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    // The bar follows the current position, while the tracker keeps the maximum. Scrolling to 80
    // and back to 30 leaves the bar at 30 and the tracker at 80.
    const newPercentage = getScrollPercentage(nativeEvent);
    scrollPercentage.set(newPercentage);
    updateProgress(newPercentage);
  }

  const saved = article?.saved ?? false;
  // Stays undefined until the article data arrives, so the header gets no handler while the
  // bookmark state is unknown.
  const bookmark = article && {
    saved,
    // Toast and mutation use the `saved` of the same render, so they describe the same change. An
    // unsaved article shows ADD_BOOKMARK and sends `{ from: false, to: true }`. The toast doesn't
    // wait for the server.
    handler() {
      Toast.show({ text: t(saved ? 'REMOVE_BOOKMARK' : 'ADD_BOOKMARK') });
      updateBookmark({ from: saved, to: !saved });
    },
  };

  // The query reaches `getPageState` only after a loading error. While it is still loading,
  // `false` is passed instead, so the web view doesn't have to wait for the article data.
  return (
    <Page
      {...getPageState(articleQuery.isLoadingError && articleQuery, { notFoundMessage: t('GONE') })}
      isScrollable
      tabIndex={0}
      hasHorizontalPadding={false}
      onScroll={handleScroll}
      header={
        <>
          <Header title={title} bookmark={bookmark} onBack={reportProgress} />
          <ReadingProgress percentage={scrollPercentage} />
        </>
      }
    >
      <WebView
        testID="article"
        url={`${FetchApi.baseURL}${URLS.ARTICLES}${encodeUrl`${articleId}/view/`}`}
        headers={{ ...FetchApi.getAuthorizationHeader() }}
        onTitle={setTitle}
        onLoadCompleted={() => setTextStatus('loaded')}
        onLoadFailed={() => setTextStatus('failed')}
      />
      {/* Wait until the web page has its full height. Otherwise it would push the vote and the comments down. */}
      {textStatus !== 'loading' && article && (
        <>
          {textStatus === 'loaded' && <Vote articleId={articleId} data={article} />}
          <HorizontalComments articleId={articleId} comments={article.comments} />
        </>
      )}
    </Page>
  );
}
