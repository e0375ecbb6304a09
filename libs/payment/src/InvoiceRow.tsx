import type { InvoiceItem } from '@mirvela/data/src/payment/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Collapsible } from '@mirvela/ui/src/choice/Collapsible';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Price } from '@mirvela/ui/src/values/Price';
import { StyleSheet, View } from 'react-native';

type Props = {
  item: InvoiceItem;
  /** Identifies this row: the labels of its parent rows and its own label, separated by line breaks. */
  path: string;
  expandedRowPaths: string[];
  onToggle: (path: string) => void;
};

/** A label with an amount or a text. If the item has child rows, tapping the label expands or collapses them. */
export function InvoiceRow({ item, path, expandedRowPaths, onToggle }: Props) {
  const { tokens } = useTheme();
  const { key: label, value, keyColor: labelColor, valueColor, children } = item;
  const isExpanded = expandedRowPaths.includes(path);
  const amountColor = valueColor ?? tokens.TEXT.DARK;
  const labelStyle = { color: labelColor ?? tokens.TEXT.DARK };

  return (
    <>
      <View style={styles.row}>
        {children?.length ? (
          <Press
            fadeOnPress
            role="button"
            aria-expanded={isExpanded}
            style={styles.parent}
            onPress={() => onToggle(path)}
          >
            <Text style={[styles.label, styles.bold, labelStyle]}>{label}</Text>
            <Icon
              name="ChevronLeft"
              size={14}
              color={labelStyle.color}
              style={isExpanded ? styles.arrowUp : styles.arrowDown}
            />
          </Press>
        ) : (
          <Text style={[styles.label, labelStyle]}>{label}</Text>
        )}
        {/* A row without a value shows only its label. `Number('')` is 0, so an empty text would appear as a price. */}
        {value === null || value === undefined || value === '' ? null : Number.isNaN(Number(value)) ? (
          <Text style={[styles.textValue, { color: valueColor ?? tokens.TEXT.REGULAR }]}>{value}</Text>
        ) : (
          <Price
            value={Number(value)}
            alignment="left"
            currencyColor={amountColor}
            customTextStyle={{ value: [styles.amount, { color: amountColor }] }}
          />
        )}
      </View>
      {children?.length ? (
        <Collapsible isOpen={isExpanded}>
          {() => (
            <View style={styles.children}>
              {children.map((child) => (
                <InvoiceRow
                  key={child.key}
                  item={child}
                  path={`${path}\n${child.key}`}
                  expandedRowPaths={expandedRowPaths}
                  onToggle={onToggle}
                />
              ))}
            </View>
          )}
        </Collapsible>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingVertical: 4,
  },
  parent: { flexDirection: 'row-reverse', alignItems: 'center', flexShrink: 1, gap: 4, borderRadius: 4 },
  label: { flexShrink: 1, fontSize: 12 },
  bold: { fontFamily: FONTS.PERSIAN.BOLD },
  arrowDown: { transform: [{ rotate: '-90deg' }] },
  arrowUp: { transform: [{ rotate: '90deg' }] },
  textValue: { flexShrink: 1, fontSize: 12, textAlign: 'left' },
  amount: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 20 },
  children: { paddingRight: 10 },
});
