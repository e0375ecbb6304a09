import { loadWithRetry } from '@mirvela/core';
import { lazy, Suspense } from 'react';
import { LoadingOverlay } from './LoadingOverlay';
import type { WebViewProps } from './webViewProps';

export type { WebViewProps };

const LazyWebView = lazy(() => loadWithRetry(() => import('./LoadedWebView')));

/**
 * Shows a web page inside a screen. Pages of our server get the app's colours. The code is loaded on first use, so that
 * it doesn't slow down the app's start.
 */
export const WebView = (props: WebViewProps) => (
  <Suspense fallback={<LoadingOverlay />}>
    <LazyWebView {...props} />
  </Suspense>
);
