/*
 * Draws one order of a list as a card that links to the order's page. The code and the delivery
 * time come from the order's metadata, while the status, the creation date and the refund warning
 * come from its own fields. The helpers in `model` prepare the dates, and this component decides
 * which rows appear.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { getScreenUrl, goTo, PAGES } from '@mirvela/navigation';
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
import { canContainRefunds, formatDateTime, formatDeliverySlot, getDeliveryTime } from './model';
import { Status } from './Status';

/**
 * The part of an order that the card needs. `metadata` is a list of key and value pairs, which
 * `useMetadata` makes readable by key.
 */
export type ListedOrder = {
  id: string;
  status: OrderStatus;
  created: string;
  metadata: { key: string; value: string }[];
  fulfillments: { status: FulfillmentStatus }[];
};

/** An order in the list. The whole card is a link to the order's page. Its button can't be pressed separately. */
export function OrderCard(order: ListedOrder) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.MY_ORDERS.ORDER_CARD' });
  const styles = getStyles(useTheme().tokens);
  const metadata = useMetadata(order.metadata);
  // The order's page is found by this code, not by `id`. The title, `href` and `onPress` all use
  // it, so a change to one link target must be made to the other too.
  const orderCode = metadata.code ?? '';
  // There are three cases: no delivery time, which leaves out the row; a `slot`, which is
  // formatted as a date with hours; and otherwise a ready `text`, which is shown as it is.
  const deliveryTime = getDeliveryTime(metadata);
  // Passed to `formatDeliverySlot` as a function, so the wording of the hour range is translated
  // here with the card's own texts.
  const formatHourRange = (start: string, end: string) => t('SHIPMENT_HOUR', { start, end });
  // One returned fulfillment is enough, and an order without fulfillments gives false. The warning
  // also needs `canContainRefunds`, so a returned fulfillment alone doesn't show it.
  const hasRefundedProducts = order.fulfillments.some(({ status }) => status === FulfillmentStatus.Returned);
  return (
    <Press
      fadeOnPress
      role="link"
      style={styles.card}
      href={getScreenUrl(PAGES.ORDER_DETAILS.COMPONENT, { code: orderCode })}
      onPress={() => goTo(PAGES.ORDER_DETAILS.COMPONENT, { code: orderCode })}
    >
      <View style={[styles.row, styles.titleRow]}>
        <Text style={styles.title}>{t('TITLE', { code: orderCode })}</Text>
        <Status status={order.status} />
      </View>
      <View style={styles.row}>
        <Text style={styles.label}>{t('CREATED_DATE')}</Text>
        <DateTimeText {...formatDateTime(order.created)} />
      </View>
      <Divider />
      {deliveryTime && (
        <View style={styles.row}>
          <Text style={styles.label}>{t('SHIPMENT_DATE')}</Text>
          {deliveryTime.slot ? (
            <DateTimeText {...formatDeliverySlot(deliveryTime.slot, formatHourRange)} />
          ) : (
            <Text style={styles.deliveryTime}>{deliveryTime.text}</Text>
          )}
        </View>
      )}
      {canContainRefunds(order) && hasRefundedProducts && (
        <Notice type="warning" message={t('REFUND_WARNING')} />
      )}
      <View style={styles.button}>
        <Text style={styles.buttonLabel}>{t('BUTTON')}</Text>
      </View>
    </Press>
  );
}

/**
 * `row-reverse` puts the first child, the label, at the opposite end from its value. `button` only
 * styles a plain `View`, so presses on it reach the card around it.
 */
const getStyles = themed(({ BORDER, PRIMARY, TEXT }) =>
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
    // Puts the status below the title if they don't fit side by side, as with large system fonts. Otherwise, the
    // order's code would be broken at its hyphen.
    titleRow: { flexWrap: 'wrap', rowGap: 4 },
    title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, lineHeight: 24 },
    label: { color: TEXT.REGULAR, fontSize: 12, lineHeight: 20 },
    deliveryTime: { flexShrink: 1, fontSize: 12, lineHeight: 20, textAlign: 'left' },
    button: {
      alignItems: 'center',
      justifyContent: 'center',
      minHeight: 40,
      marginTop: 4,
      borderWidth: 1,
      borderColor: PRIMARY.REGULAR,
      borderRadius: 30,
    },
    buttonLabel: { color: PRIMARY.REGULAR, fontSize: 14 },
  }),
);
