import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, Dimensions, Keyboard, Pressable, StyleSheet, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { Portal } from 'react-native-teleport';
import { ThemeProvider } from '../theme/ThemeProvider';
import { Toast } from '../toast/Toast';
import { BottomSheet, type BottomSheetHandle } from './BottomSheet';
import { BottomSheetProvider, OverlayHost } from './hosts';
import { Modal } from './Modal';

const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

beforeEach(() => jest.useFakeTimers());

test('only the topmost layer handles the back button', () => {
  const sheet = createRef<BottomSheetHandle>();
  const onBackButtonPress = jest.fn();
  render(
    <ThemeProvider>
      <BottomSheetProvider>
        <Toast.Provider>
          <OverlayHost>
            <Text>صفحه</Text>
            <Modal visible coverScreen={false} onBackButtonPress={onBackButtonPress}>
              <Text>متن</Text>
              <BottomSheet ref={sheet} closeable>
                <Text>برگه</Text>
              </BottomSheet>
            </Modal>
          </OverlayHost>
        </Toast.Provider>
      </BottomSheetProvider>
    </ThemeProvider>,
  );
  act(() => sheet.current?.present());
  // In tests, portals render their children in place. Here, the parent is hidden from screen readers.
  expect(screen.getByText('برگه', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.queryByText('صفحه')).toBeNull();

  pressBack();
  expect(onBackButtonPress).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  pressBack();
  expect(onBackButtonPress).toHaveBeenCalledTimes(1);
});

test('a sheet ignores taps while it closes, until it opens again', () => {
  const sheet = createRef<BottomSheetHandle>();
  const onPress = jest.fn();
  render(
    <ThemeProvider>
      <BottomSheetProvider>
        <BottomSheet ref={sheet}>
          <Pressable onPress={onPress}>
            <Text>حذف</Text>
          </Pressable>
        </BottomSheet>
      </BottomSheetProvider>
    </ThemeProvider>,
  );
  const pressButton = () => fireEvent.press(screen.getByText('حذف', { includeHiddenElements: true }));
  act(() => sheet.current?.present());
  pressButton();
  act(() => sheet.current?.dismiss());
  pressButton();
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('حذف')).toBeNull();
  act(() => sheet.current?.present());
  pressButton();
  expect(onPress).toHaveBeenCalledTimes(2);
});

test('toasts, sheets and modals that open while the keyboard is open appear above it', () => {
  const keyboardHeight = 300;
  const screenY = Dimensions.get('screen').height - keyboardHeight;
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, endCoordinates: { screenY } }));
  const dismissKeyboard = jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => {});
  const sheet = createRef<BottomSheetHandle>();
  const renderModal = (visible: boolean) => (
    <ThemeProvider>
      <SafeAreaInsetsContext value={{ top: 40, right: 0, bottom: 30, left: 0 }}>
        <BottomSheetProvider>
          <Toast.Provider>
            <BottomSheet ref={sheet}>
              <Text>برگه</Text>
            </BottomSheet>
            <Modal visible={visible}>
              <Text>پنجره</Text>
            </Modal>
          </Toast.Provider>
        </BottomSheetProvider>
      </SafeAreaInsetsContext>
    </ThemeProvider>
  );
  const getSpaceBelow = (text: string) => {
    let space = 0;
    let node: ReturnType<typeof screen.getByText> | null;
    for (node = screen.getByText(text, { includeHiddenElements: true }); node; node = node.parent) {
      const { paddingBottom = 0, marginBottom = 0 } = StyleSheet.flatten(node.props.style) ?? {};
      if (typeof node.type === 'string') space += Number(paddingBottom) + Number(marginBottom);
    }
    return space;
  };
  render(renderModal(false));
  act(() => Toast.show({ text: 'نشد' }));
  expect(getSpaceBelow('نشد')).toBe(20 + keyboardHeight);
  // A toast leaves the keyboard open, so that the user can go on typing. Sheets and modals close it.
  expect(dismissKeyboard).not.toHaveBeenCalled();
  act(() => sheet.current?.present());
  screen.rerender(renderModal(true));
  expect(dismissKeyboard).toHaveBeenCalledTimes(2);
  expect(getSpaceBelow('برگه')).toBe(keyboardHeight);
  expect(getSpaceBelow('پنجره')).toBe(keyboardHeight);

  act(() => DeviceEventEmitter.emit('keyboardDidHide', { duration: 0 }));
  expect(getSpaceBelow('برگه')).toBe(30);
  expect(getSpaceBelow('پنجره')).toBe(0);
});

test('full-page modals and toasts have padding for the system bars', () => {
  const insets = { top: 40, right: 0, bottom: 30, left: 0 };
  render(
    <ThemeProvider>
      <SafeAreaInsetsContext value={insets}>
        <BottomSheetProvider>
          <Toast.Provider>
            <Modal visible type="fullPage" header={<Text>سربرگ</Text>} />
          </Toast.Provider>
        </BottomSheetProvider>
      </SafeAreaInsetsContext>
    </ThemeProvider>,
  );
  act(() => Toast.show({ text: 'کپی شد' }));
  type Node = ReturnType<typeof screen.getByText> | null;
  /** Finds the closest ancestor of a text with this style property, and returns its value. */
  const getClosestInset = (text: string, styleProperty: 'paddingTop' | 'paddingBottom' | 'marginBottom') => {
    let node: Node = screen.getByText(text, { includeHiddenElements: true });
    while (node && !StyleSheet.flatten(node.props.style)?.[styleProperty]) node = node.parent;
    return StyleSheet.flatten(node?.props.style)?.[styleProperty];
  };
  expect(getClosestInset('سربرگ', 'paddingTop')).toBe(insets.top);
  expect(getClosestInset('سربرگ', 'paddingBottom')).toBe(insets.bottom);
  expect(getClosestInset('کپی شد', 'marginBottom')).toBe(20 + insets.bottom);
});

test('without an OverlayHost, a modal of its screen covers the app', () => {
  render(
    <ThemeProvider>
      <BottomSheetProvider>
        <Modal visible coverScreen={false} />
      </BottomSheetProvider>
    </ThemeProvider>,
  );
  expect(screen.UNSAFE_getByType(Portal).props.hostName).toBe('app');
});
