/*
 * Draws one wallet transaction as a list row with an arrow for its direction, the amount, the
 * description and the time. The row keeps no state: a press logs an event and hands the whole
 * transaction to the parent, which shows the details.
 */
import { TransactionType } from '@mirvela/data/src/payment/enums';
import type { WalletTransaction } from '@mirvela/data/src/payment/types';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

type Props = {
  item: WalletTransaction;
  /** Called when the user presses the transaction, to show its details. */
  setSelectedData: (item: WalletTransaction) => void;
};

/**
 * Every type that isn't listed here counts as outgoing, including one added later, and gets the
 * downward arrow in the error colour. The `string[]` type lets `includes` accept any transaction
 * type, not just these two.
 */
const INCOMING_TYPES: string[] = [TransactionType.Deposit, TransactionType.Receive];

/** A payment into or out of a wallet. It can only be pressed if it has a tracking code or an order number to show. */
export function TransactionItem({ item, setSelectedData: onPress }: Props) {
  // Only the arrow and its colour show the direction, so the icon needs a spoken label.
  const { t: getScreenReaderText } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const isIncoming = INCOMING_TYPES.includes(item.transactionType);
  // Without a value, `Date` would stand for today. The time row below is therefore drawn only if
  // `item.createdAt` is set.
  const createdAt = Date(item.createdAt);
  const smallText = [styles.smallText, { color: tokens.TEXT.REGULAR }];

  // Both variants below share this content, so rows with and without details look the same apart
  // from the chevron.
  const content = (
    <>
      <Icon
        name={isIncoming ? 'ArrowUpRight' : 'ArrowDownRight'}
        size={20}
        color={isIncoming ? tokens.SEMANTIC.SUCCESS.REGULAR : tokens.SEMANTIC.ERROR.REGULAR}
        aria-label={getScreenReaderText(isIncoming ? 'INCOMING' : 'OUTGOING')}
      />
      <View style={styles.texts}>
        <Price value={item.amount} currencySize={14} />
        <Text style={styles.smallText}>{item.description}</Text>
        {item.createdAt && (
          <View style={styles.time}>
            <Text style={smallText}>{createdAt.toFormat(DateFormat.FullDate)}</Text>
            <Divider vertical style={styles.timeDivider} />
            <Text style={smallText}>{createdAt.toFormat(DateFormat.HourMinutes)}</Text>
          </View>
        )}
      </View>
    </>
  );

  // The condition matches the two rows of `TransactionBottomSheet`: without either value, the
  // sheet would open empty.
  return (
    <View style={styles.item}>
      {item.trackingCode || item.orderId ? (
        <Press
          fadeOnPress
          role="button"
          style={styles.row}
          onPress={() => {
            Analytics.logEvent(AnalyticsEvents.TelehealthSelectTransaction);
            onPress(item);
          }}
        >
          {content}
          <Icon name="ChevronLeft" size={16} color={tokens.PRIMARY.REGULAR} />
        </Press>
      ) : (
        <View style={styles.row}>{content}</View>
      )}
      <Divider />
    </View>
  );
}

/**
 * `flex: 1` on `texts` fills the row and keeps the chevron at its far edge.
 */
const styles = StyleSheet.create({
  item: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, paddingVertical: 12, borderRadius: 4 },
  texts: { flex: 1, gap: 4 },
  smallText: { fontSize: 12 },
  time: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  timeDivider: { marginVertical: 4 },
});
