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
  /** The labels down to this row, by which it is known to be open. */
  path: string;
  openPaths: string[];
  onToggle: (place: string) => void;
};

/** A label with its amount, or its words. One with rows of its own folds them open. */
export function InvoiceRow({ item, path, openPaths, onToggle }: Props) {
  const { tokens } = useTheme();
  const { key, value, keyColor, valueColor, children } = item;
  const isOpen = openPaths.includes(path);
  const ink = valueColor ?? tokens.TEXT.DARK;
  const label = { color: keyColor ?? tokens.TEXT.DARK };

  return (
    <>
      <View style={styles.row}>
        {children?.length ? (
          <Press
            fadeOnPress
            role="button"
            aria-expanded={isOpen}
            style={styles.parent}
            onPress={() => onToggle(path)}
          >
            <Text style={[styles.label, styles.bold, label]}>{key}</Text>
            <Icon name="ChevronLeft" size={14} color={label.color} style={isOpen ? styles.up : styles.down} />
          </Press>
        ) : (
          <Text style={[styles.label, label]}>{key}</Text>
        )}
        {/* A row may be a label alone: without an amount it costs nothing, which isn't the same as 0. */}
        {value === null || value === undefined || value === '' ? null : Number.isNaN(Number(value)) ? (
          <Text style={[styles.words, { color: valueColor ?? tokens.TEXT.REGULAR }]}>{value}</Text>
        ) : (
          <Price
            value={Number(value)}
            alignment="left"
            currencyColor={ink}
            customTextStyle={{ value: [styles.amount, { color: ink }] }}
          />
        )}
      </View>
      {children?.length ? (
        <Collapsible isOpen={isOpen}>
          {() => (
            <View style={styles.children}>
              {children.map((child) => (
                <InvoiceRow
                  key={child.key}
                  item={child}
                  path={`${path}\n${child.key}`}
                  openPaths={openPaths}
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
  down: { transform: [{ rotate: '-90deg' }] },
  up: { transform: [{ rotate: '90deg' }] },
  words: { flexShrink: 1, fontSize: 12, textAlign: 'left' },
  amount: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, lineHeight: 20 },
  children: { paddingRight: 10 },
});
