import { isWebUrl, openUrl, SCREEN_HEIGHT, STATUSBAR_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError, getErrorCode } from '@mirvela/data/src/errors/errors';
import { getErrorText } from '@mirvela/data/src/errors/getErrorText';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Platform, StyleSheet, View } from 'react-native';
import { WebView as ReactNativeWebView } from 'react-native-webview';
import { KeyboardSpacer } from '../page/KeyboardSpacer';
import { type ArticleThemeColors, injectedColorSchemeMeta, injectedThemeScript } from './articleTheme';
import { LoadingOverlay } from './LoadingOverlay';
import { getViewHeight, parsePixels } from './pageHeight';
import { WebPageErrorMessage } from './WebPageErrorMessage';
import { usePageColors, type WebViewProps } from './webViewProps';

/** Message that a page sends as soon as it is displayed, before its content has loaded. */
const DOCUMENT_STARTED = 'documentStarted';
const DOCUMENT_STARTED_SCRIPT = `if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage('${DOCUMENT_STARTED}');`;

const isOwnServerUrl = (url: string) => url.startsWith(FetchApi.baseURL);

/** Returns the headers for loading a page. If they contain the access token, it is refreshed first if it has expired. */
async function getValidHeaders(url: string, headers: WebViewProps['headers']) {
  // Send the access token only if the screen passes `headers`. Otherwise any link to our server, for example in a chat,
  // would load a page with the user's session.
  if (!headers || !isOwnServerUrl(url)) return headers;
  if (FetchApi.getRefresh?.() && FetchApi.isTokenExpired()) await FetchApi.refreshToken();
  return { ...headers, ...FetchApi.getAuthorizationHeader() };
}

/** Shows a web page as part of a screen. */
export default function WebView({
  url,
  backgroundColor,
  textColor,
  linkColor,
  colorScheme,
  ...props
}: WebViewProps) {
  const colors = usePageColors({ backgroundColor, textColor, linkColor, colorScheme });
  if (!isWebUrl(url)) return <WebPageErrorMessage isNotFound onShow={props.onLoadFailed} />;
  if (isOwnServerUrl(url)) return <PageFromOwnServer key={url} {...props} url={url} colors={colors} />;
  // iOS and Android block unencrypted pages, and nearly all sites support "https:".
  const httpsUrl = url.replace(/^\s*http:/i, 'https:');
  return <PageFromOtherSite key={httpsUrl} {...props} url={httpsUrl} />;
}

/** Shows a page of our own server with the app's colours. It is as high as its content, and the screen scrolls it. */
function PageFromOwnServer({ colors, style, ...props }: WebViewProps & { colors: ArticleThemeColors }) {
  const [height, setHeight] = useState(SCREEN_HEIGHT - STATUSBAR_HEIGHT);
  return (
    <PageView
      // Load the page again in another theme, because the injected scripts contain its colours.
      key={colors.colorScheme}
      scrollEnabled={false}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={false}
      setBuiltInZoomControls={false}
      // If a link leads to another site, open it in the browser. In here, the user couldn't go back.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        const isExternalLink = isTopFrame && isWebUrl(url) && !isOwnServerUrl(url);
        if (isExternalLink) openUrl(url);
        return !isExternalLink;
      }}
      injectedJavaScriptBeforeContentLoaded={
        DOCUMENT_STARTED_SCRIPT + injectedColorSchemeMeta(colors.colorScheme)
      }
      injectedJavaScript={injectedThemeScript(colors)}
      onPageMessage={(message) => setHeight((previousHeight) => parsePixels(message) ?? previousHeight)}
      containerStyle={styles.ownPage}
      style={[
        styles.ownPage,
        { height: getViewHeight(height), backgroundColor: colors.backgroundColor },
        style,
      ]}
      {...props}
    />
  );
}

/** Shows another site as a browser does: it fills the space that the screen has left, and scrolls itself. */
function PageFromOtherSite({ style, ...props }: WebViewProps) {
  return (
    <View style={[styles.otherSite, style]}>
      <PageView
        // On iOS, the site's cookies are deleted when the page closes. On Android, all web views share one cookie
        // store, which is cleared on sign-out.
        incognito={Platform.OS === 'ios'}
        injectedJavaScriptBeforeContentLoaded={DOCUMENT_STARTED_SCRIPT}
        {...props}
      />
      {/* On iOS, web views move their content above the keyboard themselves. */}
      {Platform.OS === 'android' && <KeyboardSpacer />}
    </View>
  );
}

type PageViewProps = WebViewProps & {
  /** Called with the messages of the page's scripts. */
  onPageMessage?: (message: string) => void;
};

/** Loads a page. Until it has loaded, shows a spinner. If it can't be loaded, shows a message and a retry button. */
function PageView({
  url,
  headers,
  onTitle,
  onLoadCompleted,
  onLoadFailed,
  onUrlChange,
  onPageMessage,
  ...props
}: PageViewProps) {
  const [errorType, setErrorType] = useState<'offline' | 'notFound' | 'serverError'>();
  const hasErrorRef = useRef(false);
  function updateError(newErrorType: typeof errorType) {
    hasErrorRef.current = newErrorType !== undefined;
    setErrorType(newErrorType);
  }

  // Undefined until the headers are valid. Later changes of `headers` are ignored, because they could load the page
  // again while the user is reading.
  const [source, setSource] = useState<{ uri: string; headers: WebViewProps['headers'] }>();
  const createSource = useEffectEvent(() => {
    getValidHeaders(url, headers).then(
      (validHeaders) => setSource({ uri: url, headers: validHeaders }),
      (error) => updateError(getErrorCode(error) ? 'serverError' : 'offline'),
    );
  });
  const needsSource = !source && !errorType;
  useEffect(() => {
    if (needsSource) createSource();
  }, [needsSource]);

  if (errorType)
    return (
      <WebPageErrorMessage
        isNotFound={errorType === 'notFound'}
        message={errorType === 'serverError' ? getErrorText('SERVER_ERROR') : undefined}
        onRetry={() => {
          setSource(undefined);
          updateError(undefined);
        }}
        onShow={onLoadFailed}
      />
    );
  if (!source)
    return (
      <View style={props.style}>
        <LoadingOverlay />
      </View>
    );
  return (
    <ReactNativeWebView
      source={source}
      scalesPageToFit
      domStorageEnabled
      mixedContentMode="compatibility"
      startInLoadingState
      renderLoading={() => <LoadingOverlay />}
      renderError={() => <LoadingOverlay />}
      onError={() => updateError('offline')}
      // Other sites show their own error pages, so only handle HTTP errors of our server.
      onHttpError={({ nativeEvent: { statusCode } }) => {
        if (isOwnServerUrl(url))
          updateError(statusCode === FetchApiError.NotFound ? 'notFound' : 'serverError');
      }}
      // Report a URL only when its page is really displayed. Otherwise the app could show a bank's URL above a
      // malicious page that only started to load that URL. On Android, `onLoadStart` fires for displayed pages only. On
      // iOS it also fires for pages that never load, so iOS relies on the `DOCUMENT_STARTED` message.
      onLoadStart={({ nativeEvent }) => Platform.OS === 'android' && onUrlChange?.(nativeEvent.url)}
      onMessage={({ nativeEvent: { data, url: pageUrl } }) => {
        if (data === DOCUMENT_STARTED) onUrlChange?.(pageUrl);
        else onPageMessage?.(data);
      }}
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
  ownPage: { flex: 0 },
  // A scroll view gives its content no height. Without the minimum, the site would be invisible there.
  otherSite: { flex: 1, width: '100%', minHeight: SCREEN_HEIGHT / 2 },
});
