import { isWebUrl, openUrl, SCREEN_HEIGHT, STATUSBAR_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { WebView as PlatformView } from 'react-native-webview';
import { injectedColorSchemeMeta, injectedThemeScript } from './articleTheme';
import { LoadingOverlay } from './LoadingOverlay';
import { parseHeight, viewHeight } from './pageHeight';
import { Unreachable } from './Unreachable';
import { usePageColors, type WebViewProps } from './webViewProps';

const ARRIVED = 'arrived';
const TELL_ARRIVAL = `if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('${ARRIVED}');`;

const isOwn = (address: string) => address.startsWith(FetchApi.baseURL);
/** Phones load no other. Nearly all sites that are named with "http:" have both. */
const encrypted = (address: string) => (isOwn(address) ? address : address.replace(/^\s*http:/i, 'https:'));

/** A page from outside that looks like a part of the screen. */
export default function WebView(props: WebViewProps) {
  const colors = usePageColors(props);
  if (!isWebUrl(props.url)) return <Unreachable isNotFound />;
  const url = encrypted(props.url);
  return <Loaded key={`${url} ${colors.colorScheme}`} {...props} url={url} />;
}

function Loaded({
  url,
  headers,
  onTitle,
  onLoadCompleted,
  onPageChange,
  backgroundColor,
  textColor,
  linkColor,
  colorScheme,
  style,
  ...props
}: WebViewProps) {
  const colors = usePageColors({ backgroundColor, textColor, linkColor, colorScheme });
  const [height, setHeight] = useState(SCREEN_HEIGHT - STATUSBAR_HEIGHT);
  const [failure, setFailure] = useState<'lost' | 'missing' | 'broken'>();
  const hasFailed = useRef(false);
  function fail(how: typeof failure) {
    hasFailed.current = how !== undefined;
    setFailure(how);
  }
  if (failure)
    return (
      <Unreachable
        isNotFound={failure === 'missing'}
        message={failure === 'broken' ? getErrorText('SERVER_ERROR') : undefined}
        onRetry={() => fail(undefined)}
      />
    );

  const box = { height: viewHeight(height), backgroundColor: colors.backgroundColor };
  return (
    <PlatformView
      source={{ uri: url, headers }}
      scrollEnabled={false}
      scalesPageToFit
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      setBuiltInZoomControls={false}
      forceDarkOn={false}
      automaticallyAdjustContentInsets
      automaticallyAdjustsScrollIndicatorInsets
      allowUniversalAccessFromFileURLs={false}
      mixedContentMode="compatibility"
      allowsBackForwardNavigationGestures={false}
      domStorageEnabled
      // What a site stores here goes with its page. Android has one store for all, which signing out clears.
      incognito={Platform.OS === 'ios' && !isOwn(url)}
      startInLoadingState
      renderLoading={() => <LoadingOverlay />}
      renderError={() => <LoadingOverlay />}
      onError={() => fail('lost')}
      // What another site says to that is its own page.
      onHttpError={({ nativeEvent: { statusCode } }) => {
        if (isOwn(url)) fail(statusCode === FetchApiError.NotFound ? 'missing' : 'broken');
      }}
      // A link to another site would take the place of our own page, under the same header and with no way back.
      onShouldStartLoadWithRequest={({ url: next, isTopFrame }) => {
        const leaves = isOwn(url) && isTopFrame && isWebUrl(next) && !isOwn(next);
        if (leaves) openUrl(next);
        return !leaves;
      }}
      // Other events also name pages that never come: one that stays could pass for them. On Android this one tells of
      // a page that is there, on iPhones only the page's own message does.
      onLoadStart={({ nativeEvent }) => Platform.OS === 'android' && onPageChange?.(nativeEvent.url)}
      injectedJavaScriptBeforeContentLoaded={TELL_ARRIVAL + injectedColorSchemeMeta(colors.colorScheme)}
      injectedJavaScript={injectedThemeScript(colors)}
      onMessage={({ nativeEvent: { data, url: page } }) => {
        if (data === ARRIVED) onPageChange?.(page);
        setHeight((last) => parseHeight(data) ?? last);
      }}
      containerStyle={styles.container}
      style={[styles.view, box, style]}
      {...props}
      onLoadEnd={({ nativeEvent }) => {
        if (hasFailed.current) return;
        onTitle?.(nativeEvent.title);
        onLoadCompleted?.();
      }}
    />
  );
}

const styles = StyleSheet.create({
  container: { flex: 0 },
  view: { flex: 0 },
});
