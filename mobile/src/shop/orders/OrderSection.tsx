import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateTimeText } from './DateTimeText';
import { type DeliverySlot, formatDateTime, formatDeliverySlot } from './model';

/**
 * `key` is the visible label of the row. The value is on the same line, but a `separateText` is below the label. A `date`
 * has either a `value` with date and time, or `values` with a date and two hours.
 */
export type OrderSectionRow = { key: string } & (
  | { valueType: 'text' | 'separateText'; value?: string | null }
  | { valueType: 'date'; value?: string; values?: DeliverySlot }
  | { valueType?: undefined; valueComponent: ReactNode }
);

export function OrderSection({ data: rows }: { data: OrderSectionRow[] }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.section}>
      {rows.map((row, index) => {
        const isBelowLabel = row.valueType === 'separateText';
        return (
          <Fragment key={row.key}>
            <View style={isBelowLabel ? styles.stackedRow : styles.row}>
              <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{row.key}</Text>
              <RowValue row={row} />
            </View>
            {!isBelowLabel && index < rows.length - 1 && <Divider />}
          </Fragment>
        );
      })}
    </View>
  );
}

/**
 * Persian is read from right to left, so the start hour must be on the right. Without the right-to-left mark (U+200F),
 * it would be on the left.
 */
const formatHourRange = (start: string, end: string) => `${start}\u200f-${end}`;

function RowValue({ row }: { row: OrderSectionRow }) {
  switch (row.valueType) {
    case 'text':
      return <Text style={[styles.text, styles.value]}>{row.value}</Text>;
    case 'separateText':
      return <Text style={styles.text}>{row.value}</Text>;
    case 'date':
      if (row.values) return <DateTimeText {...formatDeliverySlot(row.values, formatHourRange)} />;
      return row.value ? <DateTimeText {...formatDateTime(row.value)} /> : null;
    default:
      return row.valueComponent;
  }
}

const styles = StyleSheet.create({
  section: { paddingBottom: 16 },
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 16,
    minHeight: 44,
    paddingVertical: 8,
  },
  stackedRow: { gap: 4, paddingVertical: 12 },
  text: { fontSize: 12, lineHeight: 20 },
  value: { flexShrink: 1, textAlign: 'left' },
});
