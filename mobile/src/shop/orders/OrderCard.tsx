import { Namespace, useLanguage } from '@mirvela/i18n';
import { goTo, PAGES } from '@mirvela/navigation';
import { FulfillmentStatus, type OrderStatus } from '@mirvela/shop/src/documents';
import { useMetadata } from '@mirvela/shop/src/metadata';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { DateTimeText } from './DateTimeText';
import { formatDateTime, getDeliveryTime, hasPartialStatus } from './model';
import { Status } from './Status';

export type ListedOrder = {
  id: string;
  status: OrderStatus;
  created: string;
  metadata: { key: string; value: string }[];
  fulfillments: { status: FulfillmentStatus }[];
};

/** An order of the list. All of it leads to its page. */
export function OrderCard(order: ListedOrder) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.MY_ORDERS.ORDER_CARD' });
  const styles = stylesOf(useTheme().tokens);
  const metadata = useMetadata(order.metadata);
  const code = metadata.code ?? '';
  const arrival = getDeliveryTime(metadata, (start, end) => t('SHIPMENT_HOUR', { start, end }));
  const isReturned = order.fulfillments.some(({ status }) => status === FulfillmentStatus.Returned);
  return (
    <Press
      fadeOnPress
      role="link"
      style={styles.card}
      onPress={() => goTo(PAGES.ORDER_DETAILS.COMPONENT, { code })}
    >
      <View style={[styles.row, styles.headline]}>
        <Text style={styles.title}>{t('TITLE', { code })}</Text>
        <Status status={order.status} />
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{t('CREATED_DATE')}</Text>
        <DateTimeText {...formatDateTime(order.created)} />
      </View>
      <Divider />
      {arrival && (
        <View style={styles.row}>
          <Text style={styles.label}>{t('SHIPMENT_DATE')}</Text>
          {arrival.dateTime ? (
            <DateTimeText {...arrival.dateTime} />
          ) : (
            <Text style={styles.arrival}>{arrival.text}</Text>
          )}
        </View>
      )}
      {hasPartialStatus(order) && isReturned && <Notice type="warning" message={t('REFUND_WARNING')} />}
      <View style={styles.pill}>
        <Text style={styles.pillLabel}>{t('BUTTON')}</Text>
      </View>
    </Press>
  );
}

const stylesOf = themed(({ BORDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    card: {
      gap: 12,
      marginBottom: 16,
      marginHorizontal: PAGE.PADDING.HORIZONTAL,
      padding: 16,
      borderWidth: 1,
      borderColor: BORDER.LIGHTER,
      borderRadius: 16,
    },
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: 16,
    },
    // An enlarged code would break at its hyphen.
    headline: { flexWrap: 'wrap', rowGap: 4 },
    title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 24 },
    label: { color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
    arrival: { flexShrink: 1, fontSize: 12, lineHeight: 20, textAlign: 'left' },
    pill: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 40,
      marginTop: 4,
      borderWidth: 1,
      borderColor: PRIMARY.REGULAR,
      borderRadius: 30,
    },
    pillLabel: { color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
