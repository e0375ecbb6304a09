import { act, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { DeviceEventEmitter, Text } from 'react-native';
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
