/*
 * Turns an order into three titled lists of rows and shows them in an accordion. The rows are
 * plain data: each has a label and either a value with a type or a finished element, and
 * `OrderSection` decides how to draw it. Helpers return arrays of zero or one row, so that
 * spreading them into a list leaves out details that the order doesn't have. The amounts come from
 * `getOrderCosts`, except for the paid total, which is read from the order itself.
 */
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
import { getDeliveryTime, getOrderCosts } from './model';
import { OrderSection, type OrderSectionRow } from './OrderSection';
import { Status } from './Status';

/** Three sections with the details, the receiver and the price of an order. All are collapsed at first. */
export function OrderSections({ order }: { order: OrderDetailsFragment }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const styles = getStyles(useTheme().tokens);
  // Both the order number and the delivery time are read from this metadata, not from fields of
  // the order.
  const metadata = useMetadata(order.metadata);
  const { shippingAddress: receiver, status, created, total } = order;
  const { goodsPrice, discount, deliveryPrice } = getOrderCosts(order);

  // Leaves out `valueType`, so `OrderSection` renders the given element as it is.
  const createPriceRow = (key: string, value: number): OrderSectionRow => ({
    key,
    valueComponent: <Price alignment="left" value={value} customTextStyle={PRICE_STYLE} />,
  });

  // `OrderSection` uses the labels as React keys, so two rows of one section must not have the
  // same translated label. An order without a shipping address keeps the title of the receiver
  // section, but has no rows below it. The address comes last because `OrderSection` draws no
  // divider after a `separateText` row. If the delivery price is undefined, its label stays and
  // the value is blank.
  const sections: { title: string; rows: OrderSectionRow[] }[] = [
    {
      title: t('ORDER_DETAILS'),
      rows: [
        { key: t('STATUS'), valueComponent: <Status status={status} /> },
        { key: t('ORDER_NUMBER'), valueType: 'text', value: metadata.code },
        { key: t('SUBMISSION_DATE'), valueType: 'date', value: created },
        ...createDeliveryTimeRows(t('SHIPMENT_DATE'), metadata),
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
            ...createPostalCodeRows(t('POSTAL_CODE'), receiver.postalCode),
            { key: t('ADDRESS'), valueType: 'separateText', value: receiver.streetAddress1 },
          ]
        : [],
    },
    {
      title: t('AMOUNT_DETAILS'),
      rows: [
        createPriceRow(t('TOTAL_PRICE'), goodsPrice),
        createPriceRow(t('DISCOUNTS'), discount),
        {
          key: t('SHIPPING_PRICE'),
          valueComponent: deliveryPrice && (
            <Price showFree alignment="left" {...deliveryPrice} customTextStyle={PRICE_STYLE} />
          ),
        },
        createPriceRow(t('PAYED_PRICE'), total.net.amount),
      ],
    },
  ];

  // With `expandMultiple`, opening a section doesn't close the others, so the user can compare
  // them.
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

/**
 * A text by the shop's staff gives a text row. Otherwise, a `shipment_date` of "2025-12-24" with
 * the hours "9" and "12" gives a date row with all three values. With neither, the result is an
 * empty array and the label disappears too.
 */
function createDeliveryTimeRows(key: string, metadata: Record<string, string>): OrderSectionRow[] {
  const deliveryTime = getDeliveryTime(metadata);
  if (!deliveryTime) return [];
  return [
    deliveryTime.slot
      ? { key, valueType: 'date', values: deliveryTime.slot }
      : { key, valueType: 'text', value: deliveryTime.text },
  ];
}

/** The shop's server stores "1" as the postal code of an address that has none. Don't show it. */
const createPostalCodeRows = (key: string, value: string): OrderSectionRow[] =>
  value && value !== '1' ? [{ key, valueType: 'text', value }] : [];

const getStyles = themed(({ DIVIDER }) =>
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

/**
 * Shared by the delivery price and the rows of `createPriceRow`, so that all amounts in the
 * section have the same size.
 */
const PRICE_STYLE = { value: { fontSize: 14 } };
