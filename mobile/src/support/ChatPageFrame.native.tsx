import { openUrl } from '@mirvela/core';
import { useImperativeHandle, useRef } from 'react';
import { Platform, StyleSheet } from 'react-native';
import { WebView } from 'react-native-webview';
import type { ChatPageFrameProps } from './chatPageFrameProps';
import { toJsonForScript } from './commands';
import { PAGE_FAILED_MESSAGE } from './pageScript';

/** The chat service only works on a page with an https URL. The host name doesn't matter. */
const PAGE_BASE_URL = 'https://*';
const EXTERNAL_URL_PATTERN = /^(https?|mailto|tel):/i;

export function ChatPageFrame({ ref, html, onMessage }: ChatPageFrameProps) {
  const webView = useRef<WebView>(null);
  useImperativeHandle(
    ref,
    () => ({
      run: (command) =>
        webView.current?.injectJavaScript(
          `if (window.runChatCommand) window.runChatCommand(${toJsonForScript(command)}); true`,
        ),
    }),
    [],
  );
  return (
    <WebView
      ref={webView}
      testID="support page"
      source={{ html, baseUrl: PAGE_BASE_URL }}
      originWhitelist={['*']}
      javaScriptEnabled
      domStorageEnabled
      sharedCookiesEnabled
      // Without `incognito`, iPhones would also store the chat's cookies in the web view's own storage. They would stay
      // there after the user has signed out.
      incognito={Platform.OS === 'ios'}
      thirdPartyCookiesEnabled
      style={styles.webView}
      onMessage={({ nativeEvent }) => onMessage(nativeEvent.data)}
      // If memory is low, the system ends the process of the page. The web view would stay blank.
      onContentProcessDidTerminate={() => onMessage(PAGE_FAILED_MESSAGE)}
      onRenderProcessGone={() => onMessage(PAGE_FAILED_MESSAGE)}
      // Open links outside the app. Here they would replace the chat, and there is no back button.
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        const isExternalLink = isTopFrame && EXTERNAL_URL_PATTERN.test(url) && !url.startsWith(PAGE_BASE_URL);
        if (isExternalLink) openUrl(url);
        return !isExternalLink;
      }}
    />
  );
}

const styles = StyleSheet.create({ webView: { flex: 1, backgroundColor: 'transparent' } });
