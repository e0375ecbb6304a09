import { GlobalEvent, GlobalEvents } from '@mirvela/core';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import { type PageContextValue, usePage } from '../basics/PageContext';
import { BottomSheetProvider } from '../overlay/hosts';
import { ThemeProvider } from '../theme/ThemeProvider';
import { ErrorState } from './ErrorState';
import { Page, type PageProps } from './Page';

const onHeaderMount = jest.fn();

function Header() {
  useEffect(() => onHeaderMount(), []);
  return <Text>header</Text>;
}

let sharedOffset: PageContextValue['offsetY'] | undefined;

function Content() {
  const { offsetY } = usePage();
  useEffect(() => {
    sharedOffset = offsetY;
  }, [offsetY]);
  return <Text>{`content at ${offsetY.get()}`}</Text>;
}

const renderPage = (props: PageProps) => (
  <ThemeProvider>
    <BottomSheetProvider>
      <Page header={<Header />} footer={<Text>footer</Text>} isScrollable {...props}>
        <Content />
      </Page>
    </BottomSheetProvider>
  </ThemeProvider>
);

test('header and footer stay mounted in all states, and usePage only works in a scrollable page', async () => {
  render(renderPage({ isLoading: true, isError: true }));
  await act(async () => {});
  expect(screen.getByLabelText('در حال بارگذاری')).toBeTruthy();
  expect(screen.getByText('footer')).toBeTruthy();
  screen.rerender(renderPage({ isError: true, errorMessage: 'نشد' }));
  expect(screen.getByText('نشد')).toBeTruthy();
  expect(screen.getByText('footer')).toBeTruthy();
  screen.rerender(renderPage({}));
  expect(screen.getByText('content at 0')).toBeTruthy();
  screen.rerender(renderPage({ isUnderConstruction: true, isLoading: true }));
  expect(screen.getByText('صفحه در حال توسعه است.')).toBeTruthy();
  expect(onHeaderMount).toHaveBeenCalledTimes(1);

  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => screen.rerender(renderPage({ isScrollable: false }))).toThrow(
    'usePage must be used within a PageContext.Provider',
  );
});

test('the shared scroll offset is reset to 0 when a page loads again', async () => {
  render(renderPage({ useAnimatedScroll: true }));
  await act(async () => {});
  sharedOffset?.set(80);
  screen.rerender(renderPage({ useAnimatedScroll: true, isLoading: true }));
  screen.rerender(renderPage({ useAnimatedScroll: true }));
  expect(screen.getByText('content at 0')).toBeTruthy();
});

test('the button of an error restarts the app unless it has a handler', async () => {
  const onRestart = jest.fn();
  const unsubscribe = GlobalEvent.subscribe(GlobalEvents.Restart, onRestart);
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
  expect(onRestart).toHaveBeenCalledTimes(1);
  expect(handler).toHaveBeenCalledTimes(1);
  unsubscribe();
});
