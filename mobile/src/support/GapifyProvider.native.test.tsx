import { QueryClientProvider } from '@mirvela/data/src/query/QueryClientProvider';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { DeviceEventEmitter, Platform } from 'react-native';
import { useGapify } from '../common/support/useGapify';
import { Frame } from './Frame';
import { GapifyProvider } from './GapifyProvider';
// It comes late in the app, and would take a slow machine too long here.
import './SupportChat';

jest.mock('expo-network', () => ({ addNetworkStateListener: () => ({ remove() {} }) }));

const mockScripts: string[] = [];
jest.mock('react-native-webview', () => {
  const { createElement, useImperativeHandle } = jest.requireActual('react');
  const WebView = ({ ref, ...props }: { ref: unknown }) => {
    useImperativeHandle(ref, () => ({ injectJavaScript: (script: string) => mockScripts.push(script) }));
    return createElement('WebView', props);
  };
  return { WebView };
});

const Around = ({ children }: { children: ReactNode }) => (
  <QueryClientProvider>
    <ThemeProvider>
      <BottomSheetProvider>
        <GapifyProvider>{children}</GapifyProvider>
      </BottomSheetProvider>
    </ThemeProvider>
  </QueryClientProvider>
);

// What moves in is hidden until it has come.
const page = () => screen.getByTestId('support page', { includeHiddenElements: true });
const names = () => mockScripts.splice(0).map((script) => /"name":"(\w+)"/.exec(script)?.[1]);
const say = (data: string) => fireEvent(page(), 'message', { nativeEvent: { data } });

beforeEach(() => jest.useFakeTimers({ advanceTimers: true }));

test('a phone injects what the service must know, and goes back from it', async () => {
  const { result } = renderHook(useGapify, { wrapper: Around });
  const support = result.current;
  await act(async () => {
    await support.initialize({ token: 'a'.repeat(24), user: { accountId: 7, name: '</script>' } });
    support.setDimension({ marginBottom: 90, containerWidth: 600, bodyWidth: 390 });
    support.showGapify();
  });
  expect(screen.queryByTestId('support page', { includeHiddenElements: true })).toBeNull();
  fireEvent.press(await screen.findByRole('button', { name: 'اینجاییم!' }));
  expect(page().props.source.html).toContain('a'.repeat(24));

  say('gapify:ready');
  expect(mockScripts.join()).not.toContain('</script>');
  expect(names()).toEqual(['setColorScheme', 'fillPage', 'setUser', 'toggle']);
  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(mockScripts.splice(0)).toEqual([expect.stringMatching(/"close".*; true$/)]);

  await act(async () => support.initialize({ token: 'a'.repeat(24) }));
  expect(names()).toEqual(['fillPage']);
  expect(result.current).toBe(support);
});

test("a page that the phone has ended doesn't hold her, and the next opening has a new one", async () => {
  const { result } = renderHook(useGapify, { wrapper: Around });
  await act(async () => {
    await result.current.initialize({ token: 'a'.repeat(24) });
    result.current.showGapify();
    result.current.open();
  });
  await screen.findByTestId('support page', { includeHiddenElements: true });
  say('gapify:ready');
  const close = () => screen.queryByLabelText('بستن', { includeHiddenElements: true });
  expect(close()).toBeNull();

  const ended = page();
  fireEvent(ended, 'contentProcessDidTerminate');
  fireEvent.press(close() as NonNullable<ReturnType<typeof close>>);
  act(() => result.current.open());
  expect(close()).toBeTruthy();
  expect(page()).not.toBe(ended);
  expect(screen.queryByText(/اینترنت/, { includeHiddenElements: true })).toBeNull();
});

// Private on Android, it would remove the cookies of all pages each time it opens.
test.each([
  ['ios', true],
  ['android', false],
] as const)('on %s signing out reaches the cookies of the chat', (system, incognito) => {
  const platform = jest.replaceProperty(Platform, 'OS', system);
  render(<Frame ref={null} page="" title="" onMessage={() => {}} />);
  expect(page().props).toMatchObject({ incognito, sharedCookiesEnabled: true });
  platform.restore();
});
