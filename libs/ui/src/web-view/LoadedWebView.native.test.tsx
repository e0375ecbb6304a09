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
const getHeight = () => StyleSheet.flatten(screen.getByTestId('view').props.style).height;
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
  await act(async () => {});
  expect(screen.getByTestId('view').props.source).toEqual({ uri: url, headers });

  const heights = ['1200', 'abc', '1e9', '0'].map((message) => {
    sendMessage(message);
    return getHeight();
  });
  expect(heights).toEqual([1216, 1216, 1216, 0]);

  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  expect(calls).toEqual(['نفخ', 'completed']);
});

test.each(['file:///data/user/0/', 'javascript:alert(1)', ''])(
  'the invalid URL "%s" shows an error instead of a web view',
  async (url) => {
    const completed = jest.fn();
    render(createWebView(url, { onLoadCompleted: completed }));
    await act(async () => {});
    expect(screen.queryByTestId('view')).toBeNull();
    expect(screen.getByRole('alert')).toBeTruthy();
    expect(completed).not.toHaveBeenCalled();
  },
);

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
  expect(failed).not.toHaveBeenCalled();
  fireEvent(view, event, { nativeEvent });
  expect(screen.getByRole('alert')).toHaveTextContent(message);
  expect(failed).toHaveBeenCalledTimes(1);
  fireEvent.press(screen.getByText('تلاش مجدد'));
  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  expect(completed).toHaveBeenCalledTimes(1);
});

test.each(['ios', 'android'] as const)(
  'on %s, onUrlChange only reports pages that are really displayed',
  async (os) => {
    const platform = jest.replaceProperty(Platform, 'OS', os);
    const reportedUrls: string[] = [];
    render(createWebView('https://lab.example/', { onUrlChange: (page: string) => reportedUrls.push(page) }));
    await act(async () => {});
    const view = screen.getByTestId('view');
    const fireViewEvent = (event: string, url: string) =>
      fireEvent(view, event, { nativeEvent: { url, data: 'documentStarted', title: '', loading: false } });
    // These events also fire for pages that never load: `loadStart` on iOS, `loadEnd` on Android.
    fireViewEvent(os === 'ios' ? 'loadStart' : 'loadEnd', 'https://bank.example/');
    expect(reportedUrls).toEqual([]);
    expect(view.props.injectedJavaScriptBeforeContentLoaded).toContain("postMessage('documentStarted')");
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
  screen.rerender(createWebView(url, { headers: newHeaders }));
  expect(getSource()).toEqual({ uri: url, headers: oldHeaders });
  fireEvent(screen.getByTestId('view'), 'httpError', { nativeEvent: { statusCode: 401 } });
  fireEvent.press(screen.getByText('تلاش مجدد'));
  expect(getSource()).toEqual({ uri: url, headers: newHeaders });
});

test('"http:" URLs are loaded with "https:", except those of our own server', async () => {
  render(createWebView('http://lab.example/'));
  await act(async () => {});
  expect(screen.getByTestId('view').props.source.uri).toBe('https://lab.example/');
  FetchApi.baseURL = 'http://10.0.2.2:8080/api/';
  const gatewayUrl = 'http://10.0.2.2:8080/api/v2/insights/12/view/';
  screen.rerender(createWebView(gatewayUrl));
  expect(screen.getByTestId('view').props.source.uri).toBe(gatewayUrl);
  FetchApi.baseURL = 'https://api.mirvela.app/api/';
});

test('a link from our own page to another site opens outside the app', async () => {
  const openUrl = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const isAllowedInView = (pageUrl: string, url: string, isTopFrame = true) => {
    render(createWebView(pageUrl));
    return screen.getByTestId('view').props.onShouldStartLoadWithRequest({ url, isTopFrame });
  };
  const gatewayUrl = 'https://api.mirvela.app/api/v2/insights/12/view/';
  expect(isAllowedInView(gatewayUrl, gatewayUrl)).toBe(true);
  expect(isAllowedInView(gatewayUrl, 'https://video.example/', false)).toBe(true);
  expect(isAllowedInView('https://lab.example/', 'https://other.example/')).toBe(true);
  expect(openUrl).not.toHaveBeenCalled();
  expect(isAllowedInView(gatewayUrl, 'https://lab.example/')).toBe(false);
  expect(openUrl).toHaveBeenCalledWith('https://lab.example/');
});
