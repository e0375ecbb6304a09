import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { DateTimeText } from './DateTimeText';
import type { FormattedDateTime } from './model';

/** A label and its value. A separate text has lines of its own. */
export type OrderSectionRow = { key: string } & (
  | { valueType: 'text' | 'separateText'; value?: string | null }
  | { valueType: 'date'; value: FormattedDateTime }
  | { valueType?: undefined; valueComponent: ReactNode }
);

/** What there is to know about one side of an order. */
export function OrderSection({ data }: { data: OrderSectionRow[] }) {
  const { tokens } = useTheme();
  return (
    <View style={styles.section}>
      {data.map((row, index) => {
        const isSeparate = row.valueType === 'separateText';
        return (
          <Fragment key={row.key}>
            <View style={isSeparate ? styles.separate : styles.row}>
              <Text style={[styles.text, { color: tokens.TEXT.REGULAR }]}>{row.key}</Text>
              <Value row={row} />
            </View>
            {!isSeparate && index < data.length - 1 && <Divider />}
          </Fragment>
        );
      })}
    </View>
  );
}

function Value({ row }: { row: OrderSectionRow }) {
  switch (row.valueType) {
    case 'text':
      return <Text style={[styles.text, styles.value]}>{row.value}</Text>;
    case 'separateText':
      return <Text style={styles.text}>{row.value}</Text>;
    case 'date':
      return <DateTimeText {...row.value} />;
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
  separate: { gap: 4, paddingVertical: 12 },
  text: { fontSize: 12, lineHeight: 20 },
  value: { flexShrink: 1, textAlign: 'left' },
});
