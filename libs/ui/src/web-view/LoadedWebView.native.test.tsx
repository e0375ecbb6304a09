import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import WebView from './LoadedWebView';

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
