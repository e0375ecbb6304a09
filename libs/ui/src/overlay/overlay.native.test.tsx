import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, Dimensions, Keyboard, StyleSheet, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { ThemeProvider } from '../theme/ThemeProvider';
import { Toast } from '../toast/Toast';
import { BottomSheet, type BottomSheetHandle } from './BottomSheet';
import { BottomSheetProvider, OverlayHost } from './hosts';
import { Modal } from './Modal';

const pressBack = () => act(() => DeviceEventEmitter.emit('hardwareBackPress'));

beforeEach(() => jest.useFakeTimers());

test('the back button goes to the layer on top alone', () => {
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
  // Here a layer stays in the tree where it was written, beneath what its own host hides.
  expect(screen.getByText('برگه', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.queryByText('صفحه')).toBeNull();

  pressBack();
  expect(onBackButtonPress).not.toHaveBeenCalled();
  act(() => jest.runAllTimers());
  pressBack();
  expect(onBackButtonPress).toHaveBeenCalledTimes(1);
});

test('messages, sheets and dialogs that come while the keyboard is open stand above it', () => {
  const keyboard = 300;
  const screenY = Dimensions.get('screen').height - keyboard;
  act(() => DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, endCoordinates: { screenY } }));
  const dismiss = jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => {});
  const sheet = createRef<BottomSheetHandle>();
  const show = (visible: boolean) => (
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
  const roomBeneath = (text: string) => {
    let room = 0;
    let node: ReturnType<typeof screen.getByText> | null;
    for (node = screen.getByText(text, { includeHiddenElements: true }); node; node = node.parent) {
      const { paddingBottom = 0, marginBottom = 0 } = StyleSheet.flatten(node.props.style) ?? {};
      if (typeof node.type === 'string') room += Number(paddingBottom) + Number(marginBottom);
    }
    return room;
  };
  render(show(false));
  act(() => Toast.show({ text: 'نشد' }));
  expect(roomBeneath('نشد')).toBe(20 + keyboard);
  // She writes on beneath a message. A layer takes the keyboard away, as soon as the phone lets it go.
  expect(dismiss).not.toHaveBeenCalled();
  act(() => sheet.current?.present());
  screen.rerender(show(true));
  expect(dismiss).toHaveBeenCalledTimes(2);
  expect(roomBeneath('برگه')).toBe(keyboard);
  expect(roomBeneath('پنجره')).toBe(keyboard);

  act(() => DeviceEventEmitter.emit('keyboardDidHide', { duration: 0 }));
  expect(roomBeneath('برگه')).toBe(30);
  expect(roomBeneath('پنجره')).toBe(0);
});

test('pages over the app and messages keep clear of the system bars', () => {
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
  /** The nearest style around a text that speaks of a side. */
  const around = (text: string, side: 'paddingTop' | 'paddingBottom' | 'marginBottom') => {
    let node: Node = screen.getByText(text, { includeHiddenElements: true });
    while (node && !StyleSheet.flatten(node.props.style)?.[side]) node = node.parent;
    return StyleSheet.flatten(node?.props.style)?.[side];
  };
  expect(around('سربرگ', 'paddingTop')).toBe(insets.top);
  expect(around('سربرگ', 'paddingBottom')).toBe(insets.bottom);
  expect(around('کپی شد', 'marginBottom')).toBe(20 + insets.bottom);
});
