/*
 * Shows up to two rows of details about one transaction in a sheet that can be closed. The parent
 * owns both the selection and the opening: it passes the transaction as `item` and opens the sheet
 * through `ref`.
 */
import { isWeb } from '@mirvela/core';
import type { WalletTransaction } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomSheet, type BottomSheetProps } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = Pick<BottomSheetProps, 'ref' | 'onDismiss' | 'webOnly'> & {
  /** Missing until the user has selected a transaction. */
  item?: WalletTransaction;
};

/** Shows the tracking code and order number of a transaction. */
export function TransactionBottomSheet({ ref, item, onDismiss, webOnly = isWeb }: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, {
    keyPrefix: 'COMPONENTS.TRANSACTIONS.TRANSACTION_INFO_BOTTOM_SHEET',
  });
  // The empty object lets the sheet render before anything is selected. It has to be mounted by
  // then, because the parent needs its `ref` to open it.
  const { trackingCode, orderId } = item ?? {};
  // The line appears only between two rows. A transaction with just an order number gets one row
  // and no line.
  return (
    <BottomSheet
      ref={ref}
      closeable
      webOnly={webOnly}
      header={<SheetTitle size={16}>{t('TITLE')}</SheetTitle>}
      onDismiss={onDismiss}
    >
      <View style={styles.body}>
        {trackingCode && <Row label={t('TRACKING_CODE')} value={trackingCode} />}
        {trackingCode && orderId && <Divider />}
        {orderId && <Row label={t('ORDER_ID')} value={orderId} />}
      </View>
    </BottomSheet>
  );
}

/**
 * The value is selectable so that the user can copy a code instead of typing it.
 */
function Row({ label, value }: { label: string; value: string }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.row}>
      <Text style={{ color: tokens.TEXT.REGULAR }}>{label}</Text>
      <Text selectable style={styles.value}>
        {value}
      </Text>
    </View>
  );
}

/**
 * `flexShrink` lets a long value wrap inside the row instead of running out of it.
 */
const styles = StyleSheet.create({
  body: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 24 },
  row: { flexDirection: 'row-reverse', justifyContent: 'space-between', gap: 12, paddingVertical: 16 },
  value: { flexShrink: 1, textAlign: 'left' },
});
