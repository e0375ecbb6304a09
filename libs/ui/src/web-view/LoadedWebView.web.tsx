import { isWebUrl, SCREEN_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError } from '@mirvela/data/src/errors/errors';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { LoadingOverlay } from './LoadingOverlay';
import { viewHeight } from './pageHeight';
import { ThemedFrame } from './ThemedFrame';
import { buildThemedDocument } from './themedDocument';
import { Unreachable } from './Unreachable';
import { usePageColors, type WebViewProps } from './webViewProps';

/**
 * The address in full, if it is one. Within an encrypted page browsers show no other, and nearly all sites that are
 * named with "http:" have both.
 */
function hrefOf(address: string) {
  try {
    const url = new URL(address);
    if (url.origin !== window.location.origin) url.protocol = 'https:';
    return url.href;
  } catch {
    return undefined;
  }
}

/** A page from outside that looks like a part of the screen and can't touch it. */
export default function WebView(props: WebViewProps) {
  const href = isWebUrl(props.url) && hrefOf(props.url);
  if (!href) return <Unreachable isNotFound />;
  const Page = href.startsWith(`${window.location.origin}/api/`) ? GatewayPage : OutsidePage;
  return <Page key={href} {...props} url={href} />;
}

/** The gateway's own pages are fetched, themed and measured. */
function GatewayPage({ url, headers, onTitle, onLoadCompleted, style, testID, ...given }: WebViewProps) {
  const colors = usePageColors(given);
  const [height, setHeight] = useState(SCREEN_HEIGHT);
  const {
    data: html,
    isSuccess,
    isError,
    error,
    refetch,
  } = useFetchApiQuery<string>({
    queryKey: [url, 'page'],
    // Any link may name an address of the gateway: her session goes along only where the screen says so.
    queryFn: () =>
      FetchApi.instance.get(url, {
        headers,
        responseType: 'text',
        ignoreAccessToken: !headers,
        ignoreRefreshToken: !headers,
      }),
    silent: true,
    // It doesn't change under the reader's eyes. The next visit asks again.
    staleTime: Number.POSITIVE_INFINITY,
    cacheTime: 0,
  });
  const [hasFailed, setFailed] = useState(false);
  if (isError)
    return (
      <Unreachable
        isNotFound={error.code === FetchApiError.NotFound}
        message={error.message}
        onRetry={() => refetch()}
      />
    );
  // What isn't a text is no page.
  if (isSuccess && typeof html !== 'string') return <Unreachable isNotFound onRetry={() => refetch()} />;
  if (hasFailed) return <Unreachable onRetry={() => setFailed(false)} />;

  const page = html === undefined ? undefined : buildThemedDocument(html, { ...colors, url });
  return (
    <View
      testID={testID}
      style={[{ height: viewHeight(height), backgroundColor: colors.backgroundColor }, style]}
    >
      <ThemedFrame
        // Other colours make another page. The height stays until that one has its own.
        key={Object.values(colors).join()}
        page={page}
        colorScheme={colors.colorScheme}
        onHeight={setHeight}
        onTitle={onTitle}
        onLoadCompleted={onLoadCompleted}
        onFail={() => setFailed(true)}
      />
    </View>
  );
}

const OUTSIDE = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/** Other sites are shown as they are: a browser lets nobody change or measure them. */
function OutsidePage({ url, onLoadCompleted, style, testID }: WebViewProps) {
  const { height } = useWindowDimensions();
  const [isLoaded, setIsLoaded] = useState(false);
  const isOther = new URL(url).origin !== window.location.origin;
  return (
    <View testID={testID} style={[{ height }, style]}>
      <iframe
        title={url}
        src={url}
        // A site may keep its own origin, but nothing in a frame has the app's.
        sandbox={isOther ? `${OUTSIDE} allow-same-origin` : OUTSIDE}
        style={{ width: '100%', height: '100%', display: 'block', border: 0 }}
        onLoad={() => {
          setIsLoaded(true);
          onLoadCompleted?.();
        }}
      />
      {!isLoaded && <LoadingOverlay />}
    </View>
  );
}
