import { isWebAddress, SCREEN_HEIGHT, STATUSBAR_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { FetchApiError } from '@mirvela/data/src/errors/errors';
import { errorText } from '@mirvela/data/src/errors/texts';
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { WebView as PlatformView } from 'react-native-webview';
import { injectedColorSchemeMeta, injectedThemeScript } from './articleTheme';
import { Cover } from './Cover';
import { heightIn, viewHeight } from './pageHeight';
import { Unreachable } from './Unreachable';
import { usePageColors, type WebViewProps } from './webViewProps';

/** A page from outside that looks like a part of the screen. */
export default function WebView(props: WebViewProps) {
  const colors = usePageColors(props);
  if (!isWebAddress(props.url)) return <Unreachable isMissing />;
  return <Loaded key={`${props.url} ${colors.colorScheme}`} {...props} />;
}

function Loaded({
  url,
  headers,
  onTitle,
  onLoadCompleted,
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
        isMissing={failure === 'missing'}
        message={failure === 'broken' ? errorText('SERVER_ERROR') : undefined}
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
      startInLoadingState
      renderLoading={() => <Cover />}
      renderError={() => <Cover />}
      onError={() => fail('lost')}
      // What another site says to that is its own page.
      onHttpError={({ nativeEvent: { statusCode } }) => {
        if (url.startsWith(FetchApi.baseURL))
          fail(statusCode === FetchApiError.NotFound ? 'missing' : 'broken');
      }}
      injectedJavaScriptBeforeContentLoaded={injectedColorSchemeMeta(colors.colorScheme)}
      injectedJavaScript={injectedThemeScript(colors)}
      onMessage={({ nativeEvent }) => setHeight((last) => heightIn(nativeEvent.data) ?? last)}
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
