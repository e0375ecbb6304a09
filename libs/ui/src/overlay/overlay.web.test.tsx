import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef, useEffect } from 'react';
import { Text } from 'react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet';
import { OverlayHost } from './hosts';
import { Modal, type ModalProps } from './Modal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.runAllTimers());
const dialog = () => screen.queryByRole('dialog');

function Behind({ drawn }: { drawn: () => void }) {
  useEffect(() => drawn());
  return <Text>صفحه</Text>;
}

function renderSheet(props: BottomSheetProps = {}) {
  const sheet = createRef<BottomSheetHandle>();
  const onDismiss = jest.fn();
  const drawn = jest.fn();
  const { unmount } = render(
    <ThemeProvider>
      <OverlayHost>
        <Behind drawn={drawn} />
        <BottomSheet ref={sheet} onDismiss={onDismiss} {...props} />
      </OverlayHost>
    </ThemeProvider>,
  );
  drawn.mockClear();
  const call = (...names: (keyof BottomSheetHandle)[]) =>
    act(() => {
      for (const name of names) sheet.current?.[name]();
    });
  return { call, drawn, onDismiss, unmount };
}

test.each<[(keyof BottomSheetHandle)[], number]>([
  [['dismiss'], 1],
  [['dismiss', 'dismiss'], 1],
  [['close'], 0],
  [['close', 'dismiss'], 0],
  [['forceClose'], 1],
])('%j closes an open sheet and reports %i times', (names, reports) => {
  const { call, onDismiss } = renderSheet();
  call('present');
  settle();
  expect(dialog()).not.toBeNull();
  for (const name of names) call(name);
  settle();
  expect(dialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(reports);
});

test('a sheet that is going opens again, and one whose screen goes has ended', () => {
  const { call, drawn, onDismiss, unmount } = renderSheet();
  call('dismiss', 'present');
  call('dismiss');
  call('present');
  settle();
  expect(dialog()).not.toBeNull();
  expect(onDismiss).not.toHaveBeenCalled();
  expect(drawn).not.toHaveBeenCalled();

  call('dismiss');
  unmount();
  expect(dialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('only a closeable sheet closes by a tap beside it or by Escape', () => {
  for (const closeable of [false, true]) {
    const { call, unmount } = renderSheet({ closeable });
    call('present');
    fireEvent.click(screen.getByTestId('backdrop'));
    fireEvent.keyDown(document.body, { key: 'Escape' });
    settle();
    expect(Boolean(dialog())).toBe(!closeable);
    unmount();
  }
});

test('a modal asks to be closed once for each tap beside it, never once it is going, and keeps its last content', () => {
  const onDismiss = jest.fn();
  const onShow = jest.fn();
  const modal = (props: ModalProps) => (
    <ThemeProvider>
      <Modal lockBodyScroll onDismiss={onDismiss} onShow={onShow} {...props} />
    </ThemeProvider>
  );
  document.body.style.overflow = 'scroll';
  const { rerender } = render(modal({ visible: true, children: <Text>متن</Text> }));
  expect(document.body.style.overflow).toBe('hidden');
  settle();
  expect(onShow).toHaveBeenCalledTimes(1);
  fireEvent.click(screen.getByTestId('backdrop'));
  expect(onDismiss).toHaveBeenCalledTimes(1);

  rerender(modal({ visible: false }));
  expect(document.body.style.overflow).toBe('scroll');
  expect(screen.queryByText('متن')).not.toBeNull();
  fireEvent.click(screen.getByTestId('backdrop'));
  settle();
  expect(dialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);

  rerender(modal({ visible: true, backdropPressClose: false }));
  fireEvent.click(screen.getByTestId('backdrop'));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
