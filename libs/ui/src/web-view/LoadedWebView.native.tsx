import { isWebUrl, openUrl, SCREEN_HEIGHT, STATUSBAR_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { useRef, useState } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { WebView as ReactNativeWebView } from 'react-native-webview';
import { injectedColorSchemeMeta, injectedThemeScript } from './articleTheme';
import { LoadingOverlay } from './LoadingOverlay';
import { getViewHeight, parsePixels } from './pageHeight';
import { WebPageErrorMessage } from './WebPageErrorMessage';
import { usePageColors, type WebViewProps } from './webViewProps';

/** Message that a page sends as soon as it is displayed, before its content has loaded. */
const DOCUMENT_STARTED = 'documentStarted';
const DOCUMENT_STARTED_SCRIPT = `if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('${DOCUMENT_STARTED}');`;

const isOwnServerUrl = (url: string) => url.startsWith(FetchApi.baseURL);
/**
 * iOS and Android block unencrypted pages, and nearly all sites support "https:". URLs of our own server stay
 * unchanged, because development servers may only support "http:".
 */
const toHttpsUrl = (url: string) => (isOwnServerUrl(url) ? url : url.replace(/^\s*http:/i, 'https:'));

/** Shows a web page as part of a screen: with the app's colours, and as high as its content. */
export default function WebView(props: WebViewProps) {
  const colors = usePageColors(props);
  if (!isWebUrl(props.url)) return <WebPageErrorMessage isNotFound onShow={props.onLoadFailed} />;
  const url = toHttpsUrl(props.url);
  return <PageView key={`${url} ${colors.colorScheme}`} {...props} url={url} />;
}

function PageView({
  url,
  headers,
  onTitle,
  onLoadCompleted,
  onLoadFailed,
  onUrlChange,
  backgroundColor,
  textColor,
  linkColor,
  colorScheme,
  style,
  ...props
}: WebViewProps) {
  const colors = usePageColors({ backgroundColor, textColor, linkColor, colorScheme });
  // On iOS, a change of the headers loads the page again. The access token in them changes while the user is reading.
  const [source, setSource] = useState({ uri: url, headers });
  const [height, setHeight] = useState(SCREEN_HEIGHT - STATUSBAR_HEIGHT);
  const [errorType, setErrorType] = useState<'offline' | 'notFound' | 'serverError'>();
  const hasErrorRef = useRef(false);
  function updateError(newErrorType: typeof errorType) {
    hasErrorRef.current = newErrorType !== undefined;
    setErrorType(newErrorType);
  }
  if (errorType)
    return (
      <WebPageErrorMessage
        isNotFound={errorType === 'notFound'}
        message={errorType === 'serverError' ? getErrorText('SERVER_ERROR') : undefined}
        onRetry={() => {
          setSource({ uri: url, headers });
          updateError(undefined);
        }}
        onShow={onLoadFailed}
      />
    );

  const pageStyle = { height: getViewHeight(height), backgroundColor: colors.backgroundColor };
  return (
    <ReactNativeWebView
      source={source}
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
      // On iOS, other sites' cookies are deleted when the page closes. On Android, all web views share one cookie
      // store, which is cleared on sign-out.
      incognito={Platform.OS === 'ios' && !isOwnServerUrl(url)}
      startInLoadingState
      renderLoading={() => <LoadingOverlay />}
      renderError={() => <LoadingOverlay />}
      onError={() => updateError('offline')}
      // Other sites show their own error pages, so only handle HTTP errors of our server.
      onHttpError={({ nativeEvent: { statusCode } }) => {
        if (isOwnServerUrl(url))
          updateError(statusCode === FetchApiError.NotFound ? 'notFound' : 'serverError');
      }}
      // If a link on our own page leads to another site, open it in the browser. In here, the user couldn't go back.
      onShouldStartLoadWithRequest={({ url: targetUrl, isTopFrame }) => {
        const isExternalLink =
          isOwnServerUrl(url) && isTopFrame && isWebUrl(targetUrl) && !isOwnServerUrl(targetUrl);
        if (isExternalLink) openUrl(targetUrl);
        return !isExternalLink;
      }}
      // Report a URL only when its page is really displayed. Otherwise the app could show a bank's URL above a
      // malicious page that only started to load that URL. On Android, `onLoadStart` fires for displayed pages only. On
      // iOS it also fires for pages that never load, so iOS relies on the `DOCUMENT_STARTED` message.
      onLoadStart={({ nativeEvent }) => Platform.OS === 'android' && onUrlChange?.(nativeEvent.url)}
      injectedJavaScriptBeforeContentLoaded={
        DOCUMENT_STARTED_SCRIPT + injectedColorSchemeMeta(colors.colorScheme)
      }
      injectedJavaScript={injectedThemeScript(colors)}
      onMessage={({ nativeEvent: { data, url: pageUrl } }) => {
        if (data === DOCUMENT_STARTED) onUrlChange?.(pageUrl);
        setHeight((previousHeight) => parsePixels(data) ?? previousHeight);
      }}
      containerStyle={styles.container}
      style={[styles.view, pageStyle, style]}
      {...props}
      onLoadEnd={({ nativeEvent }) => {
        if (hasErrorRef.current) return;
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
