import { openUrl } from '@mirvela/core';
import { useImperativeHandle, useRef } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import { toScriptLiteral } from './commands';
import type { FrameProps } from './frameProps';
import { FAILED } from './pageScript';

/** The service needs a secure address around it, whichever. */
const BASE = 'https://*';
const OPENS_OUTSIDE = /^(https?|mailto|tel):/i;

export function Frame({ ref, page, onMessage }: FrameProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(
    ref,
    () => ({
      run: (command) =>
        view.current?.injectJavaScript(
          `if (window.supportCommand) window.supportCommand(${toScriptLiteral(command)}); true`,
        ),
    }),
    [],
  );
  return (
    <WebView
      ref={view}
      testID="support page"
      source={{ html: page, baseUrl: BASE }}
      originWhitelist={['*']}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled
      // An iPhone then keeps the chat's cookies with the app's own, which signing out clears, and nowhere else.
      incognito={Platform.OS === 'ios'}
      thirdPartyCookiesEnabled
      style={styles.view}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      // A phone short of memory ends the page and leaves an empty view.
      onContentProcessDidTerminate={() => onMessage(FAILED)}
      onRenderProcessGone={() => onMessage(FAILED)}
      // A link in a message would take the chat's place, with no way back.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        const leaves = isTopFrame && OPENS_OUTSIDE.test(url) && !url.startsWith(BASE);
        if (leaves) openUrl(url);
        return !leaves;
      }}
    />
  );
}

const styles = StyleSheet.create({ view: { flex: 1, backgroundColor: 'transparent' } });
