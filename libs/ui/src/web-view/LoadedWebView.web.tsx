import { isWebUrl, openUrl, SCREEN_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError } from '@mirvela/data/src/errors/errors';
import { useFetchApiQuery } from '@mirvela/data/src/query/useFetchApiQuery';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Press } from '../basics/Press';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { LoadingOverlay } from './LoadingOverlay';
import { getViewHeight } from './pageHeight';
import { ServerHtmlFrame } from './ServerHtmlFrame';
import { buildThemedDocument } from './themedDocument';
import { WebPageErrorMessage } from './WebPageErrorMessage';
import { usePageColors, type WebViewProps } from './webViewProps';

/**
 * Returns the complete URL, or undefined if it is invalid. Other sites' URLs are changed to "https:", because browsers
 * block unencrypted frames in an encrypted page. Nearly all sites support "https:".
 */
function toAbsoluteUrl(urlText: string) {
  try {
    const url = new URL(urlText);
    if (url.origin !== window.location.origin) url.protocol = 'https:';
    return url.href;
  } catch {
    return undefined;
  }
}

/** Shows a web page as part of a screen. The page is sandboxed, so it can't access the app's data. */
export default function WebView(props: WebViewProps) {
  const href = isWebUrl(props.url) && toAbsoluteUrl(props.url);
  if (!href) return <WebPageErrorMessage isNotFound onShow={props.onLoadFailed} />;
  return href.startsWith(`${window.location.origin}/api/`) ? (
    <PageFromOwnServer key={href} {...props} url={href} />
  ) : (
    <PageFromOtherSite key={href} {...props} frameUrl={href} />
  );
}

/** Shows a page of our own server with the app's colours, and as high as its content. */
function PageFromOwnServer({
  url,
  headers,
  onTitle,
  onLoadCompleted,
  onLoadFailed,
  style,
  testID,
  ...colorProps
}: WebViewProps) {
  const colors = usePageColors(colorProps);
  const [height, setHeight] = useState(SCREEN_HEIGHT);
  const {
    data: html,
    isSuccess,
    isError,
    error,
    refetch,
  } = useFetchApiQuery<string>({
    queryKey: [url, 'page'],
    // Send the access token only if the screen passes `headers`. Otherwise any link to our server, for example in a
    // chat, would load a page with the user's session.
    queryFn: () =>
      FetchApi.instance.get(url, {
        headers,
        responseType: 'text',
        ignoreAccessToken: !headers,
        ignoreRefreshToken: !headers,
      }),
    // Show no toast for errors, because `WebPageErrorMessage` shows them.
    silent: true,
    // Never refetch while the user is reading. The page is fetched again on the next visit, because it isn't cached.
    staleTime: Number.POSITIVE_INFINITY,
    cacheTime: 0,
  });
  const [hasFrameFailed, setFrameFailed] = useState(false);
  if (isError)
    return (
      <WebPageErrorMessage
        isNotFound={error.code === FetchApiError.NotFound}
        message={error.message}
        onRetry={() => refetch()}
        onShow={onLoadFailed}
      />
    );
  // A response that isn't text, such as a JSON object, can't be shown as a page.
  if (isSuccess && typeof html !== 'string')
    return <WebPageErrorMessage isNotFound onRetry={() => refetch()} onShow={onLoadFailed} />;
  if (hasFrameFailed)
    return <WebPageErrorMessage onRetry={() => setFrameFailed(false)} onShow={onLoadFailed} />;

  const htmlWithThemeColors = html === undefined ? undefined : buildThemedDocument(html, { ...colors, url });
  return (
    <View
      testID={testID}
      style={[{ height: getViewHeight(height), backgroundColor: colors.backgroundColor }, style]}
    >
      <ServerHtmlFrame
        // Create a new frame when the colours change, because they are part of the HTML. The old height stays until the
        // new page reports its own.
        key={Object.values(colors).join()}
        htmlWithThemeColors={htmlWithThemeColors}
        colorScheme={colors.colorScheme}
        onHeightChange={setHeight}
        onTitle={onTitle}
        onLoadCompleted={onLoadCompleted}
        onLoadTimeout={() => setFrameFailed(true)}
      />
    </View>
  );
}

const BASE_SANDBOX = 'allow-scripts allow-forms allow-popups allow-popups-to-escape-sandbox';

/**
 * Shows another site without changes. It fills the space that the screen has left, and scrolls itself. Some sites
 * refuse to be shown in a frame, and browsers don't report that. The link above the frame opens such a site anyway. It
 * also opens the few sites that don't support "https:", because it uses the original URL.
 */
function PageFromOtherSite({
  url,
  frameUrl,
  onLoadCompleted,
  style,
  testID,
}: WebViewProps & { frameUrl: string }) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'WEB_PAGE' });
  const { tokens } = useTheme();
  const [isLoaded, setIsLoaded] = useState(false);
  const isFromOtherOrigin = new URL(frameUrl).origin !== window.location.origin;
  return (
    <View testID={testID} style={[styles.otherSite, style]}>
      <Press role="link" style={styles.newTabLink} href={url} onPress={() => openUrl(url)}>
        <Text style={{ color: tokens.PRIMARY.REGULAR }}>{t('OPEN_IN_NEW_TAB')}</Text>
      </Press>
      <View style={styles.frame}>
        <iframe
          title={frameUrl}
          src={frameUrl}
          // Other sites keep their origin, which they need for cookies. A page with the app's own origin must not keep
          // it, because its scripts could then access the app's data.
          sandbox={isFromOtherOrigin ? `${BASE_SANDBOX} allow-same-origin` : BASE_SANDBOX}
          style={{ position: 'absolute', width: '100%', height: '100%', border: 0 }}
          onLoad={() => {
            setIsLoaded(true);
            onLoadCompleted?.();
          }}
        />
        {!isLoaded && <LoadingOverlay />}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A scroll view gives its content no height. Without the minimum, the site would be invisible there.
  otherSite: { flex: 1, width: '100%', minHeight: SCREEN_HEIGHT / 2 },
  newTabLink: { alignSelf: 'center', padding: 12 },
  frame: { flex: 1 },
});
