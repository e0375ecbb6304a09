import { act, fireEvent, render, screen } from '@testing-library/react';
import { type ComponentType, createRef, Fragment, type ReactNode, useEffect } from 'react';
import { Text, View } from 'react-native';
import { ThemeProvider } from '../theme/ThemeProvider';
import { BottomSheet, type BottomSheetHandle, type BottomSheetProps } from './BottomSheet';
import { OverlayHost } from './hosts';
import { Modal, type ModalProps } from './Modal';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const finishAnimations = () => act(() => jest.runAllTimers());
const queryDialog = () => screen.queryByRole('dialog');

function ScreenContent({ onRender }: { onRender: () => void }) {
  useEffect(() => onRender());
  return <Text>صفحه</Text>;
}

function renderSheet(props: BottomSheetProps = {}) {
  const sheet = createRef<BottomSheetHandle>();
  const onDismiss = jest.fn();
  const onRender = jest.fn();
  const { unmount } = render(
    <ThemeProvider>
      <OverlayHost>
        <ScreenContent onRender={onRender} />
        <BottomSheet ref={sheet} onDismiss={onDismiss} {...props} />
      </OverlayHost>
    </ThemeProvider>,
  );
  onRender.mockClear();
  const call = (...methods: (keyof BottomSheetHandle)[]) =>
    act(() => {
      for (const method of methods) sheet.current?.[method]();
    });
  return { call, onRender, onDismiss, unmount };
}

test.each<[(keyof BottomSheetHandle)[], number]>([
  [['dismiss'], 1],
  [['dismiss', 'dismiss'], 1],
  [['close'], 0],
  [['close', 'dismiss'], 0],
  [['forceClose'], 1],
])('%j closes an open sheet and calls onDismiss %i times', (methods, onDismissCalls) => {
  const { call, onDismiss } = renderSheet();
  call('present');
  finishAnimations();
  expect(queryDialog()).not.toBeNull();
  for (const method of methods) call(method);
  finishAnimations();
  expect(queryDialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(onDismissCalls);
});

test('a closing sheet can be opened again, and calls onDismiss if its screen unmounts', () => {
  const { call, onRender, onDismiss, unmount } = renderSheet();
  call('dismiss', 'present');
  call('dismiss');
  call('present');
  finishAnimations();
  expect(queryDialog()).not.toBeNull();
  expect(onDismiss).not.toHaveBeenCalled();
  expect(onRender).not.toHaveBeenCalled();

  call('dismiss');
  unmount();
  expect(queryDialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test('a tap on the backdrop or Escape closes only a closeable sheet', () => {
  for (const closeable of [false, true]) {
    const { call, unmount } = renderSheet({ closeable });
    call('present');
    fireEvent.click(screen.getByTestId('backdrop'));
    fireEvent.keyDown(document.body, { key: 'Escape' });
    finishAnimations();
    expect(Boolean(queryDialog())).toBe(!closeable);
    unmount();
  }
});

test('a modal calls onDismiss once per tap on the backdrop, ignores taps while closing, and keeps its last content', () => {
  const onDismiss = jest.fn();
  const onShow = jest.fn();
  const renderModal = (props: ModalProps) => (
    <ThemeProvider>
      <Modal lockBodyScroll onDismiss={onDismiss} onShow={onShow} {...props} />
    </ThemeProvider>
  );
  document.body.style.overflow = 'scroll';
  const { rerender } = render(renderModal({ visible: true, children: <Text>متن</Text> }));
  expect(document.body.style.overflow).toBe('hidden');
  finishAnimations();
  expect(onShow).toHaveBeenCalledTimes(1);
  fireEvent.click(screen.getByTestId('backdrop'));
  expect(onDismiss).toHaveBeenCalledTimes(1);

  rerender(renderModal({ visible: false }));
  expect(document.body.style.overflow).toBe('scroll');
  expect(screen.queryByText('متن')).not.toBeNull();
  fireEvent.click(screen.getByTestId('backdrop'));
  finishAnimations();
  expect(queryDialog()).toBeNull();
  expect(onDismiss).toHaveBeenCalledTimes(1);

  rerender(renderModal({ visible: true, backdropPressClose: false }));
  fireEvent.click(screen.getByTestId('backdrop'));
  expect(onDismiss).toHaveBeenCalledTimes(1);
});

test.each<[string, ComponentType<{ children: ReactNode }>, coverScreen: boolean, coversApp: boolean]>([
  ['without an OverlayHost, a modal of its screen', Fragment, false, true],
  ['without an OverlayHost, a modal', Fragment, true, true],
  ['with an OverlayHost, a modal of its screen', OverlayHost, false, false],
  ['with an OverlayHost, a modal', OverlayHost, true, true],
])('%s opens outside its parent', (_name, Host, coverScreen, coversApp) => {
  render(
    <ThemeProvider>
      <Host>
        <View testID="button" style={{ width: 32, height: 32 }}>
          <Modal visible coverScreen={coverScreen}>
            <Modal visible coverScreen={false} aria-label="دوم" />
          </Modal>
        </View>
      </Host>
    </ThemeProvider>,
  );
  const dialogs = screen.getAllByRole('dialog', { hidden: true });
  expect(dialogs).toHaveLength(2);
  for (const dialog of dialogs) {
    expect(screen.getByTestId('button').contains(dialog)).toBe(false);
    expect(dialog.parentElement === document.body).toBe(coversApp);
    // Otherwise the modal would stay at the top of a page that is scrolled down.
    expect(getComputedStyle(dialog).position).toBe(coversApp ? 'fixed' : 'absolute');
  }
});
