import { FetchApi } from '@mirvela/data/src/client/FetchApi';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Linking, Platform, StyleSheet } from 'react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import WebView from './LoadedWebView';

beforeAll(() => {
  FetchApi.baseURL = 'https://api.mirvela.app/api/';
});

const show = (url: string, props = {}) => (
  <ThemeProvider>
    <WebView testID="view" url={url} {...props} />
  </ThemeProvider>
);
const height = () => StyleSheet.flatten(screen.getByTestId('view').props.style).height;
const say = (data: string) => fireEvent(screen.getByTestId('view'), 'message', { nativeEvent: { data } });

test("a phone's view is as high as its page and asks for it with its headers", async () => {
  const calls: string[] = [];
  const url = 'https://api.mirvela.app/api/v2/insights/12/view/';
  const headers = { Authorization: 'Bearer abc' };
  render(
    show(url, {
      headers,
      onTitle: (title: string) => calls.push(title),
      onLoadCompleted: () => calls.push('completed'),
    }),
  );
  await act(async () => {});
  expect(screen.getByTestId('view').props.source).toEqual({ uri: url, headers });

  const heights = ['1200', 'abc', '1e9', '0'].map((message) => {
    say(message);
    return height();
  });
  expect(heights).toEqual([1216, 1216, 1216, 0]);

  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  expect(calls).toEqual(['نفخ', 'completed']);
});

test.each(['file:///data/user/0/', 'javascript:alert(1)', ''])('"%s" opens nothing', async (url) => {
  const completed = jest.fn();
  render(show(url, { onLoadCompleted: completed }));
  await act(async () => {});
  expect(screen.queryByTestId('view')).toBeNull();
  expect(screen.getByRole('alert')).toBeTruthy();
  expect(completed).not.toHaveBeenCalled();
});

test.each([
  ['error', {}, 'به نظر می‌رسد اینترنت شما قطع شده است.'],
  ['httpError', { statusCode: 404 }, 'این صفحه وجود ندارد. لینک آن درست نیست.'],
  ['httpError', { statusCode: 502 }, 'مشکلی پیش آمد! کمی بعد دوباره تلاش کنید.'],
])('a page that ends in an %s is asked for again (%#)', async (event, nativeEvent, message) => {
  const completed = jest.fn();
  render(show('https://api.mirvela.app/api/v2/insights/12/view/', { onLoadCompleted: completed }));
  await act(async () => {});
  const view = screen.getByTestId('view');
  fireEvent(view, event, { nativeEvent });
  expect(screen.getByRole('alert')).toHaveTextContent(message);
  fireEvent.press(screen.getByText('تلاش مجدد'));
  fireEvent(screen.getByTestId('view'), 'loadEnd', { nativeEvent: { title: 'نفخ' } });
  expect(completed).toHaveBeenCalledTimes(1);
});

test.each(['ios', 'android'] as const)('on %s no page passes for one that never comes', async (system) => {
  const platform = jest.replaceProperty(Platform, 'OS', system);
  const pages: string[] = [];
  render(show('https://lab.example/', { onPageChange: (page: string) => pages.push(page) }));
  await act(async () => {});
  const view = screen.getByTestId('view');
  const tell = (event: string, url: string) =>
    fireEvent(view, event, { nativeEvent: { url, data: 'arrived', title: '', loading: false } });
  // iPhones name what a page asks for, Android what it has given up.
  tell(system === 'ios' ? 'loadStart' : 'loadEnd', 'https://bank.example/');
  expect(pages).toEqual([]);
  expect(view.props.injectedJavaScriptBeforeContentLoaded).toContain("postMessage('arrived')");
  tell(system === 'ios' ? 'message' : 'loadStart', 'https://other.example/');
  expect(pages).toEqual(['https://other.example/']);
  platform.restore();
});

test('a page named with "http:" is asked for encrypted, but our own as the app names it', async () => {
  render(show('http://lab.example/'));
  await act(async () => {});
  expect(screen.getByTestId('view').props.source.uri).toBe('https://lab.example/');
  FetchApi.baseURL = 'http://10.0.2.2:8080/api/';
  const own = 'http://10.0.2.2:8080/api/v2/insights/12/view/';
  screen.rerender(show(own));
  expect(screen.getByTestId('view').props.source.uri).toBe(own);
  FetchApi.baseURL = 'https://api.mirvela.app/api/';
});

test('a link of our own page to another site opens outside the app', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const ask = (from: string, url: string, isTopFrame = true) => {
    render(show(from));
    return screen.getByTestId('view').props.onShouldStartLoadWithRequest({ url, isTopFrame });
  };
  const own = 'https://api.mirvela.app/api/v2/insights/12/view/';
  expect(ask(own, own)).toBe(true);
  expect(ask(own, 'https://video.example/', false)).toBe(true);
  expect(ask('https://lab.example/', 'https://other.example/')).toBe(true);
  expect(open).not.toHaveBeenCalled();
  expect(ask(own, 'https://lab.example/')).toBe(false);
  expect(open).toHaveBeenCalledWith('https://lab.example/');
});
