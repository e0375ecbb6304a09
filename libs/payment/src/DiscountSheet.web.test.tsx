import { OverlayHost } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { fireEvent, render, screen } from '@testing-library/react';
import { DiscountSheet, type DiscountSheetProps } from './DiscountSheet';

const voucher = { code: ' ۲۰OFF' };
const texts = {
  HEADER: 'کد تخفیف',
  TITLE: '',
  PLACEHOLDER: '',
  YOUR_DISCOUNTS: '',
  NO_VOUCHER_FOUND: '',
  SUBMIT: 'ثبت',
  CLEAR_CODE: '',
};

test.each([
  ['a typed code is sent with Latin digits and without spaces', () => type(' ۲۰OFF '), '20OFF'],
  ['the code of a voucher is sent unchanged', () => fireEvent.click(screen.getByRole('radio')), voucher.code],
])('%s', (_title, enterCode, discountCode) => {
  const mutate = jest.fn();
  const invoiceMutation = { mutate, reset: jest.fn(), isLoading: false, error: { message: '' } };
  const props = {
    texts,
    invoiceMutation,
    invoiceParams: {},
    codeSubmittedAnalyticsEvent: 'ApplyDiscount',
  } as unknown;
  render(
    <ThemeProvider>
      <OverlayHost>
        <DiscountSheet
          {...(props as DiscountSheetProps<object>)}
          vouchers={{ data: [voucher] as never, isError: false }}
          onChange={jest.fn()}
          onDismiss={jest.fn()}
        />
      </OverlayHost>
    </ThemeProvider>,
  );
  enterCode();
  fireEvent.click(screen.getByRole('button', { name: texts.SUBMIT }));
  expect(mutate).toHaveBeenCalledWith({ discountCode }, expect.anything());
});

function type(text: string) {
  fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
}
