import { smsCode } from '@mirvela/core';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { CodeForm } from './CodeForm';
import type { Confirmation } from './confirmation';

jest.mock('@mirvela/ui/src/header/Header', () => ({ Header: () => null }));

const confirm = jest.fn();
const details = { contactType: 'phone', contact: '۰۹۱۲۳۴۵۶۷۸۹', action: 'login' } as const;
const confirmation: Confirmation = {
  confirm,
  resend: jest.fn(),
  isAccepted: false,
  isConfirming: false,
  isResending: false,
  error: '',
  clearError: jest.fn(),
};

const createCodeForm = (state: Partial<Confirmation> = {}) => (
  <ThemeProvider>
    <BottomSheetProvider>
      <NavigationContainer>
        <CodeForm details={details} confirmation={{ ...confirmation, ...state }} />
      </NavigationContainer>
    </BottomSheetProvider>
  </ThemeProvider>
);

test('a code from a text message is sent by itself, but not after another code was accepted', async () => {
  let receiveCode = (_code: string) => {};
  jest.spyOn(smsCode, 'subscribe').mockImplementation((handler) => {
    receiveCode = handler;
    return () => {};
  });
  render(createCodeForm());
  await act(async () => receiveCode('4821'));
  expect(confirm.mock.calls).toEqual([['4821']]);
  const field = screen.getByLabelText('کد تایید');
  expect(field.props.value).toBe('4821');
  // The field ignores a fifth digit, so the code stays the same and must not be sent again.
  await act(async () => fireEvent.changeText(field, '48215'));
  expect(confirm).toHaveBeenCalledTimes(1);
  await act(async () => fireEvent.changeText(field, '۴۸۲۲'));
  expect(confirm.mock.calls.at(-1)).toEqual(['۴۸۲۲']);

  screen.rerender(createCodeForm({ isAccepted: true }));
  await act(async () => receiveCode('1111'));
  expect(confirm).toHaveBeenCalledTimes(2);
});
