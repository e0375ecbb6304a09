import { smsCodeReader } from '@mirvela/core';
import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { CodeForm } from './CodeForm';
import type { CodeConfirmation } from './codeConfirmation';

jest.mock('@mirvela/ui/src/header/Header', () => ({ Header: () => null }));

const submitCode = jest.fn();
const details = { contactType: 'phone', contact: '۰۹۱۲۳۴۵۶۷۸۹', actionType: 'login' } as const;
const confirmation: CodeConfirmation = {
  submitCode,
  resend: jest.fn(),
  isCodeAccepted: false,
  isSubmittingCode: false,
  isResending: false,
  error: '',
  clearError: jest.fn(),
};

const createCodeForm = (state: Partial<CodeConfirmation> = {}) => (
  <ThemeProvider>
    <BottomSheetProvider>
      <NavigationContainer>
        <CodeForm details={details} confirmation={{ ...confirmation, ...state }} />
      </NavigationContainer>
    </BottomSheetProvider>
  </ThemeProvider>
);

test('a code from a text message is sent by itself, but not after another code was accepted', async () => {
  let simulateSmsCode = (_code: string) => {};
  jest.spyOn(smsCodeReader, 'subscribe').mockImplementation((handler) => {
    simulateSmsCode = handler;
    return () => {};
  });
  render(createCodeForm());
  await act(async () => simulateSmsCode('4821'));
  expect(submitCode.mock.calls).toEqual([['4821']]);
  const field = screen.getByLabelText('کد تایید');
  expect(field.props.value).toBe('4821');
  // The field ignores a fifth digit, so the code stays the same and must not be sent again.
  await act(async () => fireEvent.changeText(field, '48215'));
  expect(submitCode).toHaveBeenCalledTimes(1);
  await act(async () => fireEvent.changeText(field, '۴۸۲۲'));
  expect(submitCode.mock.calls.at(-1)).toEqual(['۴۸۲۲']);

  screen.rerender(createCodeForm({ isCodeAccepted: true }));
  await act(async () => simulateSmsCode('1111'));
  expect(submitCode).toHaveBeenCalledTimes(2);
});
