import { loadWithRetry } from '@mirvela/core';
import { lazy, Suspense } from 'react';
import { LoadingOverlay } from './LoadingOverlay';
import type { WebViewProps } from './webViewProps';

export type { WebViewProps };

const Loaded = lazy(() => loadWithRetry(() => import('./LoadedWebView')));

/** A page from the server, or any web page, in the app's colours. Its code comes with the first one shown. */
export const WebView = (props: WebViewProps) => (
  <Suspense fallback={<LoadingOverlay />}>
    <Loaded {...props} />
  </Suspense>
);
