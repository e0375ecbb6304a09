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

type Props = { item: WalletTransaction; setSelectedData: (item: WalletTransaction) => void };

const INCOMING: string[] = [TransactionType.Deposit, TransactionType.Receive];

/** What came into a wallet or went out of it. One that has a number to look up opens it. */
export function TransactionItem({ item, setSelectedData }: Props) {
  const { t } = useLanguage(Namespace.Payment, { keyPrefix: 'SPOKEN' });
  const { tokens } = useTheme();
  const isIncoming = INCOMING.includes(item.transactionType);
  const created = Date(item.createdAt);
  const small = [styles.small, { color: tokens.TEXT.REGULAR }];

  const content = (
    <>
      <Icon
        name={isIncoming ? 'ArrowUpRight' : 'ArrowDownRight'}
        size={20}
        color={isIncoming ? tokens.SEMANTIC.SUCCESS.REGULAR : tokens.SEMANTIC.ERROR.REGULAR}
        aria-label={t(isIncoming ? 'INCOMING' : 'OUTGOING')}
      />
      <View style={styles.texts}>
        <Price value={item.amount} currencySize={14} />
        <Text style={styles.small}>{item.description}</Text>
        <View style={styles.time}>
          <Text style={small}>{created.toFormat(DateFormat.FullDate)}</Text>
          <Divider vertical style={styles.between} />
          <Text style={small}>{created.toFormat(DateFormat.HourMinutes)}</Text>
        </View>
      </View>
    </>
  );

  return (
    <View style={styles.item}>
      {item.trackingCode || item.orderId ? (
        <Press
          fadeOnPress
          role="button"
          style={styles.row}
          onPress={() => {
            Analytics.logEvent(AnalyticsEvents.TelehealthSelectTransaction);
            setSelectedData(item);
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

const styles = StyleSheet.create({
  item: { paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12, paddingVertical: 12, borderRadius: 4 },
  texts: { flex: 1, gap: 4 },
  small: { fontSize: 12 },
  time: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
  between: { marginVertical: 4 },
});
