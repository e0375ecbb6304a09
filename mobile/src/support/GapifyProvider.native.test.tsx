/*
 * Tests the support chat as phones run it, from `useGapify` through the provider down to the web
 * view. A mock replaces the web view and records the injected scripts without running them. The
 * tests play the part of the page by firing its events, then check which commands were sent and
 * what is on the screen. The last test renders the page frame alone and checks its cookie settings
 * for each system.
 */
import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';
import { useGapify } from '../common/support/useGapify';
import { ChatPageFrame } from './ChatPageFrame';
import { GapifyProvider } from './GapifyProvider';
// The app loads this file on demand. Import it here, so that slow machines don't exceed the test's time limit.
import './SupportChat';

jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove() {} }) }));

/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use outer variables only
 * if the name starts with `mock`. Nothing empties this list between tests.
 */
const mockInjectedScripts: string[] = [];
jest.mock('react-native-webview', () => {
  // The factory can't use the file's imports, so it loads React itself.
  const { createElement, useImperativeHandle } = jest.requireActual('react');
  const WebView = ({ ref, ...props }: { ref: unknown }) => {
    useImperativeHandle(ref, () => ({
      injectJavaScript: (script: string) => mockInjectedScripts.push(script),
    }));
    // A plain element that keeps all props except `ref`. Tests can read `source` from it and fire
    // events at its handlers.
    return createElement('WebView', props);
  };
  return { WebView };
});

const Providers = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider>
    <ThemeProvider>
      <BottomSheetProvider>
        <GapifyProvider>{children}</GapifyProvider>
      </BottomSheetProvider>
    </ThemeProvider>
  </QueryClientProvider>
);

// Include hidden elements, because the page is hidden until its opening transition has ended.
const getWebView = () => screen.getByTestId('support page', { includeHiddenElements: true });
/**
 * `splice(0)` also empties the list, so the next check sees only later commands. A script that
 * contains `"name":"toggle"` gives `toggle`.
 */
const readAndClearCommandNames = () =>
  mockInjectedScripts.splice(0).map((script) => /"name":"(\w+)"/.exec(script)?.[1]);
const sendPageMessage = (data: string) => fireEvent(getWebView(), 'message', { nativeEvent: { data } });

beforeEach(() => jest.useFakeTimers({ advanceTimers: true }));

test('on phones the page receives its commands as injected scripts, and the back button closes the chat', async () => {
  const { result } = renderHook(useGapify, { wrapper: Providers });
  // The object of the first render. Its actions still work later, but its `displayed` remains
  // false, so the last check reads `result.current` again.
  const supportChat = result.current;
  expect(supportChat.displayed).toBe(false);
  await act(async () => {
    await supportChat.initialize({ token: 'a'.repeat(24), user: { accountId: 7, name: '</script>' } });
    supportChat.setDimension({ marginBottom: 90, containerWidth: 600, bodyWidth: 390 });
    supportChat.showGapify();
  });
  // Showing the button doesn't create the page yet. The press below does.
  expect(screen.queryByTestId('support page', { includeHiddenElements: true })).toBeNull();
  fireEvent.press(await screen.findByRole('button', { name: 'اینجاییم!' }));
  expect(getWebView().props.source.html).toContain('a'.repeat(24));

  sendPageMessage('gapify:ready');
  // The user's name is `</script>`, so this fails if a command contains it unescaped.
  expect(mockInjectedScripts.join()).not.toContain('</script>');
  // The order counts too: the user is set before `toggle`.
  expect(readAndClearCommandNames()).toEqual(['setColorScheme', 'expandChatToPage', 'setUser', 'toggle']);
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(mockInjectedScripts.splice(0)).toEqual([expect.stringMatching(/"close".*; true$/)]);

  await act(async () => supportChat.initialize({ token: 'a'.repeat(24) }));
  // The same token again sends a single command and doesn't repeat the setup.
  expect(readAndClearCommandNames()).toEqual(['expandChatToPage']);
  expect(result.current.displayed).toBe(true);
});

test('a page whose process has ended can be closed, and the chat opens with a new page the next time', async () => {
  const { result } = renderHook(useGapify, { wrapper: Providers });
  await act(async () => {
    await result.current.initialize({ token: 'a'.repeat(24) });
    result.current.showGapify();
    result.current.open();
  });
  await screen.findByTestId('support page', { includeHiddenElements: true });
  sendPageMessage('gapify:ready');
  const findCloseButton = () => screen.queryByLabelText('بستن', { includeHiddenElements: true });
  expect(findCloseButton()).toBeNull();

  // Kept for the comparison below, which proves that reopening mounted another web view.
  const terminatedWebView = getWebView();
  fireEvent(terminatedWebView, 'contentProcessDidTerminate');
  fireEvent.press(findCloseButton() as NonNullable<ReturnType<typeof findCloseButton>>);
  act(() => result.current.open());
  // The new page hasn't reported that it is ready, so the close button is there again.
  expect(findCloseButton()).toBeTruthy();
  expect(getWebView()).not.toBe(terminatedWebView);
  expect(screen.queryByText(/اینترنت/, { includeHiddenElements: true })).toBeNull();
});

// On Android, `incognito` would delete the cookies of all web views each time the chat opens.
test.each([
  ['ios', true],
  ['android', false],
] as const)('on %s the web view has incognito set to %s', (os, incognito) => {
  // `Platform.OS` is read during the render, so it must be replaced before.
  const platform = jest.replaceProperty(Platform, 'OS', os);
  render(<ChatPageFrame ref={null} html="" title="" onMessage={() => {}} />);
  expect(getWebView().props).toMatchObject({ incognito, sharedCookiesEnabled: true });
  platform.restore();
});
