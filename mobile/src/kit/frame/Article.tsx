/*
 * Shows an article of the gateway in a web view, with the address built from the `articleId` of
 * the route and the authorization header sent along. The web view reports back through callbacks:
 * its title goes into the native header, and a completed load raises the number below it.
 */
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { URLS } from '@mirvela/data/src/client/urls';
import { useParams } from '@mirvela/navigation';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { WebView } from '@mirvela/ui/src/web-view/WebView';
import { useState } from 'react';

/** A page of the gateway between native parts. */
export function Article() {
  const { articleId } = useParams('ArticleDetails');
  const [title, setTitle] = useState('');
  // Nothing resets this while the screen is mounted, so loading the same article a second time
  // turns 1 into 2.
  const [loads, setLoads] = useState(0);
  return (
    <Page isScrollable hasHorizontalPadding={false} header={<Header title={title} />}>
      <WebView
        testID="article"
        url={`${FetchApi.baseURL}${URLS.ARTICLES}${articleId}/view/`}
        headers={{ ...FetchApi.getAuthorizationHeader() }}
        onTitle={setTitle}
        onLoadCompleted={() => setLoads((last) => last + 1)}
      />
      <Text testID="loads">{loads}</Text>
    </Page>
  );
}
