import { smsCode } from '@mirvela/core';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { CodeForm } from './CodeForm';
import type { Confirmation } from './confirmation';

jest.mock('@mirvela/ui/src/header/Header', () => ({ Header: () => null }));

const confirm = jest.fn();
const subject = { field: 'phone', contact: '۰۹۱۲۳۴۵۶۷۸۹', action: 'login' } as const;
const confirmation: Confirmation = {
  confirm,
  resend: jest.fn(),
  isAccepted: false,
  isConfirming: false,
  isResending: false,
  error: '',
  clearError: jest.fn(),
};

const show = (state: Partial<Confirmation> = {}) => (
  <ThemeProvider>
    <BottomSheetProvider>
      <NavigationContainer>
        <CodeForm subject={subject} confirmation={{ ...confirmation, ...state }} />
      </NavigationContainer>
    </BottomSheetProvider>
  </ThemeProvider>
);

test('a code that the phone reads goes out by itself, and none after the right one', async () => {
  let bring = (_code: string) => {};
  jest.spyOn(smsCode, 'subscribe').mockImplementation((handler) => {
    bring = handler;
    return () => {};
  });
  render(show());
  await act(async () => bring('4821'));
  expect(confirm.mock.calls).toEqual([['4821']]);
  const field = screen.getByLabelText('کد تایید');
  expect(field.props.value).toBe('4821');
  // The same digits again are no change.
  await act(async () => fireEvent.changeText(field, '48215'));
  expect(confirm).toHaveBeenCalledTimes(1);
  await act(async () => fireEvent.changeText(field, '۴۸۲۲'));
  expect(confirm.mock.calls.at(-1)).toEqual(['۴۸۲۲']);

  screen.rerender(show({ isAccepted: true }));
  await act(async () => bring('1111'));
  expect(confirm).toHaveBeenCalledTimes(2);
});
