import { joinTexts } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { OrderDetailsFragment } from '@mirvela/shop/src/documents';
import { useMetadata } from '@mirvela/shop/src/metadata';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Accordion } from '@mirvela/ui/src/choice/Accordion';
import { ExpandChevron } from '@mirvela/ui/src/choice/ExpandChevron';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';
import { formatDateTime, getDeliveryTime, getOrderCosts } from './model';
import { OrderSection, type OrderSectionRow } from './OrderSection';
import { Status } from './Status';

/** An order's own details, who receives it and what it cost, each folded away at first. */
export function OrderSections({ order }: { order: OrderDetailsFragment }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const styles = stylesOf(useTheme().tokens);
  const metadata = useMetadata(order.metadata);
  const { shippingAddress: receiver, status, created, total } = order;
  const { goods, discount, delivery } = getOrderCosts(order);

  const amount = (key: string, value: number): OrderSectionRow => ({
    key,
    valueComponent: <Price alignment="left" value={value} customTextStyle={AMOUNT} />,
  });

  const sections: { title: string; rows: OrderSectionRow[] }[] = [
    {
      title: t('ORDER_DETAILS'),
      rows: [
        { key: t('STATUS'), valueComponent: <Status status={status} /> },
        { key: t('ORDER_NUMBER'), valueType: 'text', value: metadata.code },
        { key: t('SUBMISSION_DATE'), valueType: 'date', value: formatDateTime(created) },
        ...arrivalRow(t('SHIPMENT_DATE'), metadata),
      ],
    },
    {
      title: t('RECEIVER_INFO'),
      rows: receiver
        ? [
            {
              key: t('RECEIVER_NAME'),
              valueType: 'text',
              value: joinTexts(receiver.firstName, receiver.lastName),
            },
            { key: t('PHONE'), valueType: 'text', value: receiver.phone },
            ...postalCodeRow(t('POSTAL_CODE'), receiver.postalCode),
            { key: t('ADDRESS'), valueType: 'separateText', value: receiver.streetAddress1 },
          ]
        : [],
    },
    {
      title: t('AMOUNT_DETAILS'),
      rows: [
        amount(t('TOTAL_PRICE'), goods),
        amount(t('DISCOUNTS'), discount),
        {
          key: t('SHIPPING_PRICE'),
          valueComponent: delivery && (
            <Price showFree alignment="left" {...delivery} customTextStyle={AMOUNT} />
          ),
        },
        amount(t('PAYED_PRICE'), total.net.amount),
      ],
    },
  ];

  return (
    <Accordion
      expandMultiple
      sections={sections}
      containerStyle={styles.sections}
      sectionContainerStyle={styles.section}
      renderHeader={({ title }, _index, isOpen) => (
        <View style={styles.header}>
          <Text style={styles.title}>{title}</Text>
          <ExpandChevron isOpen={isOpen} />
        </View>
      )}
      renderContent={({ rows }) => <OrderSection data={rows} />}
    />
  );
}

/** The mark keeps the first hour at the right, where the line begins. */
const hoursBetween = (start: string, end: string) => `${start}\u200f-${end}`;

function arrivalRow(key: string, metadata: Record<string, string>): OrderSectionRow[] {
  const arrival = getDeliveryTime(metadata, hoursBetween);
  if (!arrival) return [];
  return [
    arrival.dateTime
      ? { key, valueType: 'date', value: arrival.dateTime }
      : { key, valueType: 'text', value: arrival.text },
  ];
}

/** An address without a postal code has a "1" in its place. */
const postalCodeRow = (key: string, value: string): OrderSectionRow[] =>
  value && value !== '1' ? [{ key, valueType: 'text', value }] : [];

const stylesOf = themed(({ DIVIDER }) =>
  StyleSheet.create({
    sections: { marginHorizontal: PAGE.PADDING.HORIZONTAL },
    section: { borderBottomWidth: 1, borderBottomColor: DIVIDER },
    header: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingVertical: 16,
    },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14, lineHeight: 24 },
  }),
);

const AMOUNT = { value: { fontSize: 14 } };
