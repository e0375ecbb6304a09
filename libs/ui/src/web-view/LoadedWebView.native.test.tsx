/*
 * Checks the native web view: which source it loads, how high it gets, and what it reports to its
 * owner or shows after a failure. Nothing is really loaded; the tests fire the events of the view
 * by hand and read the props it was given. Many cases depend on whether a URL belongs to our own
 * server, which `FetchApi.baseURL` decides. That address and the token getters are shared by all
 * tests, so a test that changes them has to put them back.
 */
import { SCREEN_HEIGHT } from '@mirvela/core';
import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking, Platform, StyleSheet } from 'react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import WebView from './LoadedWebView';

beforeAll(() => {
  FetchApi.baseURL = 'https://api.mirvela.app/api/';
});

const createWebView = (url: string, props = {}) => (
  <ThemeProvider>
    <WebView testID="view" url={url} {...props} />
  </ThemeProvider>
);
const getHeight = () => StyleSheet.flatten(screen.getByTestId('view').props.style)?.height;
/**
 * The asynchronous `act` waits for the work that the press starts, so the view can be queried
 * right after it.
 */
const pressRetry = () => act(async () => fireEvent.press(screen.getByText('تلاش مجدد')));
const sendMessage = (data: string) =>
  fireEvent(screen.getByTestId('view'), 'message', { nativeEvent: { data } });

test('the view loads its page with the given headers and gets as high as the page', async () => {
  const calls: string[] = [];
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  const headers = { Authorization: 'Bearer abc' };
  render(
    createWebView(url, {
      headers,
      onTitle: (title: string) => calls.push(title),
      onLoadCompleted: () => calls.push('completed'),
    }),
  );
  // The view isn't necessarily there right after the first render. This empty `act` lets pending
  // promises and updates finish.
  await act(async () => {});
  expect(screen.getByTestId('view').props.source).toEqual({ uri: url, headers });

  // The height is read after each message, because a rejected message must leave the previous
  // height. 1200 gives 1216, as 16 is added. "abc" and "1e9" change nothing, and 0 is accepted
  // without the addition.
  const heights = ['1200', 'abc', '1e9', '0'].map((message) => {
    sendMessage(message);
    return getHeight();
  });
  expect(heights).toEqual([1216, 1216, 1216, 0]);

  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  // Both callbacks write to the same array, so this also checks that the title is reported first.
  expect(calls).toEqual(['نفخ', 'completed']);
});

test("another site scrolls itself, and nothing changes its layout or the view's height", async () => {
  render(createWebView('https://map.example/'));
  await act(async () => {});
  // On our own page, this message would set the height to 0. Here it must have no effect.
  sendMessage('0');
  expect(getHeight()).toBeUndefined();
  // A scroll view gives its content no height.
  expect(screen.root).toHaveStyle({ minHeight: SCREEN_HEIGHT / 2 });
  const { scrollEnabled, setBuiltInZoomControls, injectedJavaScript, injectedJavaScriptBeforeContentLoaded } =
    screen.getByTestId('view').props;
  expect([scrollEnabled, setBuiltInZoomControls, injectedJavaScript]).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  expect(injectedJavaScriptBeforeContentLoaded).not.toContain('style');
});

test('our own page keeps its height if it is loaded again after an error or in another theme', async () => {
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  render(createWebView(url, { colorScheme: 'light' }));
  await act(async () => {});
  sendMessage('3000');
  fireEvent(screen.getByTestId('view'), 'error', { nativeEvent: {} });
  await pressRetry();
  // No second height message was sent, so 3000 + 16 must have outlived the error and the retry.
  expect(getHeight()).toBe(3016);
  screen.rerender(createWebView(url, { colorScheme: 'dark' }));
  await act(async () => {});
  expect(screen.getByTestId('view').props.injectedJavaScript).toContain('color-scheme: dark');
  expect(getHeight()).toBe(3016);
});

test.each(['file:///data/user/0/', 'javascript:alert(1)', ''])(
  'the invalid URL "%s" shows an error instead of a web view',
  async (url) => {
    // An invalid URL must not count as loaded, or the owner would treat the error as a finished
    // page.
    const completed = jest.fn();
    render(createWebView(url, { onLoadCompleted: completed }));
    await act(async () => {});
    expect(screen.queryByTestId('view')).toBeNull();
    expect(screen.getByRole('alert')).toBeTruthy();
    expect(completed).not.toHaveBeenCalled();
  },
);

// An `error` event has no status and is explained as a lost connection. With `httpError`, the
// status chooses the message: 404 says that the page doesn't exist, 502 asks the user to try
// later.
test.each([
  ['error', {}, 'به نظر می‌رسد اینترنت شما قطع شده است.'],
  ['httpError', { statusCode: 404 }, 'این صفحه وجود ندارد. لینک آن درست نیست.'],
  ['httpError', { statusCode: 502 }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
])('after an %s event, the user can load the page again (%#)', async (event, nativeEvent, message) => {
  const [completed, failed] = [jest.fn(), jest.fn()];
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  render(createWebView(url, { onLoadCompleted: completed, onLoadFailed: failed }));
  await act(async () => {});
  const view = screen.getByTestId('view');
  // Makes sure that the single call counted below comes from the event and not from mounting.
  expect(failed).not.toHaveBeenCalled();
  fireEvent(view, event, { nativeEvent });
  expect(screen.getByRole('alert')).toHaveTextContent(message);
  expect(failed).toHaveBeenCalledTimes(1);
  await pressRetry();
  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  expect(completed).toHaveBeenCalledTimes(1);
});

test.each(['ios', 'android'] as const)(
  'on %s, onUrlChange only reports pages that are really displayed',
  async (os) => {
    // The events that prove a page is displayed differ by platform, so the platform is replaced
    // until `restore` at the end.
    const platform = jest.replaceProperty(Platform, 'OS', os);
    const reportedUrls: string[] = [];
    render(createWebView('https://lab.example/', { onUrlChange: (page: string) => reportedUrls.push(page) }));
    await act(async () => {});
    const view = screen.getByTestId('view');
    // One payload serves all events. `data` only matters for `message`, where it imitates what the
    // injected script posts when a document starts.
    const fireViewEvent = (event: string, url: string) =>
      fireEvent(view, event, { nativeEvent: { url, data: 'documentStarted', title: '', loading: false } });
    // These events also fire for pages that never load: `loadStart` on iOS, `loadEnd` on Android.
    fireViewEvent(os === 'ios' ? 'loadStart' : 'loadEnd', 'https://bank.example/');
    expect(reportedUrls).toEqual([]);
    expect(view.props.injectedJavaScriptBeforeContentLoaded).toContain("postMessage('documentStarted')");
    // The proof that a page is displayed is the script's message on iOS and `loadStart` on
    // Android. Only this second URL may be reported.
    fireViewEvent(os === 'ios' ? 'message' : 'loadStart', 'https://other.example/');
    expect(reportedUrls).toEqual(['https://other.example/']);
    platform.restore();
  },
);

test('a new access token does not load the page again, but is used after an error', async () => {
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  const getSource = () => screen.getByTestId('view').props.source;
  const [oldHeaders, newHeaders] = ['Bearer old', 'Bearer new'].map((Authorization) => ({ Authorization }));
  render(createWebView(url, { headers: oldHeaders }));
  await act(async () => {});
  // The URL is the same and only the token differs. The source must keep the old headers, since a
  // changed source would load the page again while the user is reading it.
  screen.rerender(createWebView(url, { headers: newHeaders }));
  expect(getSource()).toEqual({ uri: url, headers: oldHeaders });
  fireEvent(screen.getByTestId('view'), 'httpError', { nativeEvent: { statusCode: 401 } });
  await pressRetry();
  expect(getSource()).toEqual({ uri: url, headers: newHeaders });
});

describe('with an expired access token', () => {
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  const headers = { Authorization: 'Bearer expired' };
  // Both the getter and the mocked refresh use this variable, so assigning to it changes the token
  // that the view finds next.
  let accessToken = '';
  const refreshToken = jest.spyOn(FetchApi, 'refreshToken');
  beforeEach(() => {
    accessToken = 'expired';
    FetchApi.getAccess = () => accessToken;
    FetchApi.getRefresh = () => 'refresh';
    refreshToken.mockReset().mockImplementation(async () => {
      // Builds a token of three parts with an expiry time far in the future in the middle one, so
      // it counts as valid. The plain texts used elsewhere have no such part and lead to a
      // refresh.
      accessToken = `a.${btoa(JSON.stringify({ exp: 9_999_999_999 }))}.c`;
      return undefined;
    });
  });
  // Later tests have to run without tokens and with the real `refreshToken`.
  afterAll(() => {
    refreshToken.mockRestore();
    FetchApi.getAccess = undefined;
    FetchApi.getRefresh = undefined;
  });

  test('a page that needs the token loads with a new one, also after "try again"', async () => {
    render(createWebView(url, { headers }));
    // While the refresh is pending, only the loading indicator may be there. Otherwise the page
    // would be requested with the expired token.
    expect(screen.queryByTestId('view')).toBeNull();
    expect(screen.getByLabelText('در حال بارگذاری')).toBeTruthy();
    await act(async () => {});
    const getToken = () => screen.getByTestId('view').props.source.headers.Authorization;
    expect(getToken()).toBe(`Bearer ${accessToken}`);

    fireEvent(screen.getByTestId('view'), 'httpError', { nativeEvent: { statusCode: 401 } });
    // Has to happen before the retry. The first refresh left a valid token, and this makes a
    // second refresh necessary, which the count of 2 confirms.
    accessToken = 'expired again';
    await pressRetry();
    expect(getToken()).toBe(`Bearer ${accessToken}`);
    expect(refreshToken).toHaveBeenCalledTimes(2);
  });

  test.each([
    ['without a connection', {}, 'به نظر می‌رسد اینترنت شما قطع شده است.'],
    ['after a server error', { response: { status: 503 } }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
  ])('%s, the user can try again', async (_title, error, message) => {
    // Only the first refresh fails. The retry gets the implementation from `beforeEach` again and
    // succeeds, so the view appears at the end. An error without a `response` is shown as a lost
    // connection.
    refreshToken.mockRejectedValueOnce(error);
    const failed = jest.fn();
    render(createWebView(url, { headers, onLoadFailed: failed }));
    await act(async () => {});
    expect(screen.getByRole('alert')).toHaveTextContent(message);
    expect(failed).toHaveBeenCalledTimes(1);
    await pressRetry();
    expect(screen.getByTestId('view')).toBeTruthy();
  });

  test.each([
    ['another site', 'https://lab.example/', headers],
    ['a page without headers', url, undefined],
  ])('%s never gets the token', async (_title, pageUrl, pageHeaders) => {
    render(createWebView(pageUrl, { headers: pageHeaders }));
    await act(async () => {});
    // The headers must reach the view as they were given, and neither case may start a refresh.
    expect(screen.getByTestId('view').props.source).toEqual({ uri: pageUrl, headers: pageHeaders });
    expect(refreshToken).not.toHaveBeenCalled();
  });
});

test('"http:" URLs are loaded with "https:", except those of our own server', async () => {
  render(createWebView('http://lab.example/'));
  await act(async () => {});
  expect(screen.getByTestId('view').props.source.uri).toBe('https://lab.example/');
  // Now an "http:" address is our own server, so its pages must keep their protocol.
  FetchApi.baseURL = 'http://10.0.2.2:8080/api/';
  const gatewayUrl = 'http://10.0.2.2:8080/api/v2/insights/12/view/';
  screen.rerender(createWebView(gatewayUrl));
  await act(async () => {});
  expect(screen.getByTestId('view').props.source.uri).toBe(gatewayUrl);
  // The next test needs its pages to count as our own again.
  FetchApi.baseURL = 'https://api.mirvela.app/api/';
});

test('a link from our own page to another site opens outside the app', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  // Asks the view's handler whether it may load a URL. Without a handler nothing is blocked, so
  // that counts as allowed. After several renders, `screen` refers to the latest one.
  const isAllowedInView = async (pageUrl: string, url: string, isTopFrame = true) => {
    render(createWebView(pageUrl));
    await act(async () => {});
    const { onShouldStartLoadWithRequest } = screen.getByTestId('view').props;
    return onShouldStartLoadWithRequest?.({ url, isTopFrame }) ?? true;
  };
  const gatewayUrl = 'https://api.mirvela.app/api/v2/insights/12/view/';
  expect(await isAllowedInView(gatewayUrl, gatewayUrl)).toBe(true);
  // Not the top frame: content embedded in our page, such as a video, may come from another site.
  expect(await isAllowedInView(gatewayUrl, 'https://video.example/', false)).toBe(true);
  expect(await isAllowedInView('https://lab.example/', 'https://other.example/')).toBe(true);
  // Has to stand before the blocked link below, which is the first one that opens something
  // outside.
  expect(openUrl).not.toHaveBeenCalled();
  expect(await isAllowedInView(gatewayUrl, 'https://lab.example/')).toBe(false);
  expect(openUrl).toHaveBeenCalledWith('https://lab.example/');
});
