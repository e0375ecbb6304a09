import { digitsToEn, isWeb } from '@mirvela/core';
import type { CheckoutSummary, UserVoucher } from '@mirvela/data/src/payment/types';
import type { ApiResponse } from '@mirvela/data/src/query/types';
import { Analytics, type EventName } from '@mirvela/telemetry';
import { DISCOUNT_EMPTY_STATE } from '@mirvela/ui/src/assets/images';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { VoucherCard } from './VoucherCard';

export type AppliedDiscount = {
  /**
   * The amount from the invoice. If the code was restored from an earlier visit to the payment page, this is undefined
   * until the invoice has loaded.
   */
  appliedDiscountAmount?: number;
  discountCode: string;
  /** Missing or null if the user typed the code instead of picking a voucher. */
  selectedDiscount?: UserVoucher | null;
};

/** Requests an invoice with a discount code. It must not show a toast: the sheet shows the error below the input. */
type InvoiceMutation<InvoiceParams> = {
  mutate: (
    params: InvoiceParams & { discountCode: string },
    options: { onSuccess: (response: ApiResponse<CheckoutSummary>) => void },
  ) => void;
  /** Ignores a running request and clears the last error. */
  reset: () => void;
  isLoading: boolean;
  error: { message: string };
};

export type DiscountSheetProps<InvoiceParams> = {
  appliedDiscount?: AppliedDiscount;
  vouchers: { data?: UserVoucher[]; isError: boolean };
  texts: Record<
    'HEADER' | 'TITLE' | 'PLACEHOLDER' | 'YOUR_DISCOUNTS' | 'NO_VOUCHER_FOUND' | 'SUBMIT' | 'CLEAR_CODE',
    string
  >;
  invoiceMutation: InvoiceMutation<InvoiceParams>;
  /** The parameters that `invoiceMutation` needs in addition to the discount code. */
  invoiceParams: InvoiceParams;
  /** Logged when the user submits a code. */
  codeSubmittedAnalyticsEvent: EventName;
  /** Shown on vouchers that have no picture. */
  voucherIcon?: ReactNode;
  /** Receives `undefined` when the user removes the code. */
  onChange: (discount?: AppliedDiscount) => void;
};

/**
 * Lets the user type a discount code or pick a voucher. The sheet opens when it mounts. Unmount it after it has closed,
 * otherwise it would still contain the last input.
 */
export function DiscountSheet<InvoiceParams>({
  appliedDiscount,
  vouchers,
  texts,
  invoiceMutation,
  invoiceParams,
  codeSubmittedAnalyticsEvent,
  voucherIcon,
  onChange,
  onDismiss,
}: DiscountSheetProps<InvoiceParams> & { onDismiss: () => void }) {
  const sheetRef = useRef<BottomSheetHandle>(null);
  const [enteredCode, setCode] = useState(appliedDiscount?.discountCode ?? '');
  const [selectedVoucher, setSelectedVoucher] = useState(appliedDiscount?.selectedDiscount ?? null);
  useEffect(() => sheetRef.current?.present(), []);

  function applyCode() {
    // A typed code may contain Persian digits, and a pasted code may contain spaces. The shop rejects both. The code of
    // a voucher is sent unchanged.
    const discountCode = selectedVoucher?.code ?? digitsToEn(enteredCode).trim();
    // The button ignores taps while a request is running, but the keyboard's submit key also calls this function.
    if (!discountCode || invoiceMutation.isLoading) return;
    Analytics.logEvent(codeSubmittedAnalyticsEvent);
    // If the user closes the sheet before the response arrives, the mutation is reset and this callback isn't called.
    // So the code isn't applied.
    const onSuccess = ({ data }: ApiResponse<CheckoutSummary>) => {
      sheetRef.current?.dismiss();
      onChange({
        appliedDiscountAmount: data?.discountAmount,
        discountCode,
        selectedDiscount: selectedVoucher,
      });
    };
    invoiceMutation.mutate({ ...invoiceParams, discountCode }, { onSuccess });
  }

  function removeCode() {
    sheetRef.current?.dismiss();
    onChange();
  }

  return (
    <BottomSheet
      ref={sheetRef}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={16}>{texts.HEADER}</SheetTitle>}
      footer={
        <View style={styles.footer}>
          <Button
            size="large"
            label={texts.SUBMIT}
            loading={invoiceMutation.isLoading}
            style={styles.button}
            onPress={applyCode}
          />
          <Button
            size="large"
            type="text"
            label={texts.CLEAR_CODE}
            style={styles.button}
            onPress={removeCode}
          />
        </View>
      }
      onClose={invoiceMutation.reset}
      onDismiss={onDismiss}
    >
      <View style={styles.body}>
        <Text style={styles.title}>{texts.TITLE}</Text>
        <Input
          isInBottomSheet
          aria-label={texts.HEADER}
          placeholder={texts.PLACEHOLDER}
          maxLength={50}
          autoCapitalize="none"
          autoCorrect={false}
          value={enteredCode}
          errorMessage={invoiceMutation.error.message}
          onChangeText={(text) => {
            setCode(text);
            setSelectedVoucher(null);
          }}
          onSubmitEditing={applyCode}
        />
        {!vouchers.isError && (
          <Text role="heading" aria-level={2} style={styles.heading}>
            {texts.YOUR_DISCOUNTS}
          </Text>
        )}
        {vouchers.data?.length === 0 && (
          <View style={styles.empty}>
            <Image alt="" source={DISCOUNT_EMPTY_STATE} style={styles.picture} />
            <Text style={styles.emptyText}>{texts.NO_VOUCHER_FOUND}</Text>
          </View>
        )}
        {vouchers.data?.length ? (
          <View role="radiogroup" aria-label={texts.YOUR_DISCOUNTS} style={styles.vouchers}>
            {vouchers.data.map((voucher) => (
              <VoucherCard
                key={voucher.code}
                fullWidth
                fullWidthMargin={2 * PAGE.PADDING.HORIZONTAL}
                discountData={voucher}
                icon={voucherIcon}
                isSelected={voucher.code === selectedVoucher?.code}
                onClick={() => {
                  setCode(voucher.code);
                  setSelectedVoucher(voucher);
                }}
              />
            ))}
          </View>
        ) : null}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  body: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 24 },
  title: { marginBottom: 24 },
  heading: { marginTop: 8, marginBottom: 12, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  vouchers: { alignItems: 'center', gap: 12 },
  empty: { alignItems: 'center', gap: 16 },
  picture: { width: 220, height: 150, resizeMode: 'contain' },
  emptyText: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16, textAlign: 'center' },
  footer: {
    flexDirection: 'row-reverse',
    gap: 12,
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    paddingVertical: PAGE.PADDING.VERTICAL,
  },
  button: { flex: 1 },
});
