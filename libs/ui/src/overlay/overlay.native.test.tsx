import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';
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
