import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { type PageValue, usePage } from '../basics/PageContext';
import { BottomSheetProvider } from '../overlay/hosts';
import { ThemeProvider } from '../theme/ThemeProvider';
import { ErrorState } from './ErrorState';
import { Page, type PageProps } from './Page';

const mounts = jest.fn();

function Header() {
  useEffect(() => mounts(), []);
  return <Text>header</Text>;
}

let offset: PageValue['offsetY'] | undefined;

function Content() {
  const { offsetY } = usePage();
  useEffect(() => {
    offset = offsetY;
  }, [offsetY]);
  return <Text>{`content at ${offsetY.get()}`}</Text>;
}

const show = (props: PageProps) => (
  <ThemeProvider>
    <BottomSheetProvider>
      <Page header={<Header />} footer={<Text>footer</Text>} isScrollable {...props}>
        <Content />
      </Page>
    </BottomSheetProvider>
  </ThemeProvider>
);

test('header and footer stay through all states, and only content that scrolls has a page', async () => {
  render(show({ isLoading: true, isError: true }));
  await act(async () => {});
  expect(screen.getByLabelText('در حال بارگذاری')).toBeTruthy();
  expect(screen.getByText('footer')).toBeTruthy();
  screen.rerender(show({ isError: true, errorMessage: 'نشد' }));
  expect(screen.getByText('نشد')).toBeTruthy();
  expect(screen.getByText('footer')).toBeTruthy();
  screen.rerender(show({}));
  expect(screen.getByText('content at 0')).toBeTruthy();
  screen.rerender(show({ isUnderConstruction: true, isLoading: true }));
  expect(screen.getByText('صفحه در حال توسعه است.')).toBeTruthy();
  expect(mounts).toHaveBeenCalledTimes(1);

  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => screen.rerender(show({ isScrollable: false }))).toThrow(
    'usePage must be used within a PageContext.Provider',
  );
});

test('a page that loads anew begins at its top, and so do the parts that follow it', async () => {
  render(show({ useAnimatedScroll: true }));
  await act(async () => {});
  offset?.set(80);
  screen.rerender(show({ useAnimatedScroll: true, isLoading: true }));
  screen.rerender(show({ useAnimatedScroll: true }));
  expect(screen.getByText('content at 0')).toBeTruthy();
});

test('a failure starts the app again unless its button does something else', async () => {
  const restarted = jest.fn();
  const forget = GlobalEvent.subscribe(GlobalEvents.Restart, restarted);
  const handler = jest.fn();
  for (const action of [undefined, { title: 'برگشت', handler }]) {
    render(
      <ThemeProvider>
        <ErrorState action={action} />
      </ThemeProvider>,
    );
    await act(async () => {});
    fireEvent.press(screen.getByText(action?.title ?? 'تلاش مجدد'));
    screen.unmount();
  }
  expect(restarted).toHaveBeenCalledTimes(1);
  expect(handler).toHaveBeenCalledTimes(1);
  forget();
});
