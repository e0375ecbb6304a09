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
  /** As the check told it. Absent for one that has yet to be judged anew. */
  appliedDiscountAmount?: number;
  discountCode: string;
  /** Absent when the code was typed. */
  selectedDiscount?: UserVoucher;
};

/** Asks for the invoice with a code. Its failure is told beneath the field, so it has to be silent. */
type Check<Order> = {
  mutate: (
    order: Order & { discountCode: string },
    options: { onSuccess: (reply: ApiResponse<CheckoutSummary>) => void },
  ) => void;
  /** Drops a check that is under way, and what the last one said. */
  reset: () => void;
  isLoading: boolean;
  error: { message: string };
};

export type DiscountSheetProps<Order> = {
  value?: AppliedDiscount;
  vouchers: { data?: UserVoucher[]; isError: boolean };
  texts: Record<
    'HEADER' | 'TITLE' | 'PLACEHOLDER' | 'YOUR_DISCOUNTS' | 'NO_VOUCHER_FOUND' | 'SUBMIT' | 'CLEAR_CODE',
    string
  >;
  invoiceMutation: Check<Order>;
  /** What the check needs besides the code. */
  invoiceParams: Order;
  applyEvent: EventName;
  /** Stands on vouchers without a picture. */
  voucherIcon?: ReactNode;
  /** Receives nothing when the code was cleared. */
  onChange: (discount?: AppliedDiscount) => void;
};

/** Where she types a code or picks a voucher. It opens by itself, and knows nothing of what was typed before. */
export function DiscountSheet<Order>({
  value,
  vouchers,
  texts,
  invoiceMutation,
  invoiceParams,
  applyEvent,
  voucherIcon,
  onChange,
  onDismiss,
}: DiscountSheetProps<Order> & { onDismiss: () => void }) {
  const sheet = useRef<BottomSheetHandle>(null);
  const [code, setCode] = useState(value?.discountCode ?? '');
  const [picked, pick] = useState(value?.selectedDiscount);
  useEffect(() => sheet.current?.present(), []);

  function apply() {
    // Copied from a message it may bring spaces.
    const discountCode = digitsToEn(code).trim();
    // The field's own key comes past the button that waits.
    if (!discountCode || invoiceMutation.isLoading) return;
    Analytics.logEvent(applyEvent);
    // Told to this call alone: after a reset nobody hears of it any more.
    const onSuccess = ({ data }: ApiResponse<CheckoutSummary>) => {
      sheet.current?.dismiss();
      onChange({ appliedDiscountAmount: data?.discountAmount, discountCode, selectedDiscount: picked });
    };
    invoiceMutation.mutate({ ...invoiceParams, discountCode }, { onSuccess });
  }

  function clear() {
    sheet.current?.dismiss();
    onChange();
  }

  return (
    <BottomSheet
      ref={sheet}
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
            onPress={apply}
          />
          <Button size="large" type="text" label={texts.CLEAR_CODE} style={styles.button} onPress={clear} />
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
          value={code}
          errorMessage={invoiceMutation.error.message}
          onChangeText={(text) => {
            setCode(text);
            pick(undefined);
          }}
          onSubmitEditing={apply}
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
                voucher={voucher}
                icon={voucherIcon}
                isSelected={voucher.code === picked?.code}
                onPress={() => {
                  setCode(voucher.code);
                  pick(voucher);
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
