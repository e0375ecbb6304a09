import type { InvoiceItem } from '@mirvela/data/src/payment/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { InvoiceRow } from './InvoiceRow';

type Props = {
  title: string;
  /** Absent until the invoice has come, or when it couldn't be read. */
  items?: InvoiceItem[];
  isLoading: boolean;
  /** Asks again for one that couldn't be read: nothing can be paid without it. */
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
};

/** What a payment is made up of. Rows that she opened stay open when the invoice is read for other choices. */
export function Invoice({ title, items, isLoading, onRetry, style }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  const [open, setOpen] = useState<string[]>([]);
  const [height, setHeight] = useState(0);

  const toggle = (row: string) =>
    setOpen(open.includes(row) ? open.filter((other) => other !== row) : [...open, row]);

  if (!items)
    return isLoading ? (
      // As high as the rows were: what she has just pressed above them keeps its place.
      <SkeletonContainer style={[styles.rows, { minHeight: height }, style]}>
        {[0, 1, 2, 3].map((row) => (
          <View key={row} style={styles.placeholder}>
            <Skeleton style={styles.bar} />
            <Skeleton style={styles.bar} />
          </View>
        ))}
      </SkeletonContainer>
    ) : (
      <View style={[styles.failed, style]}>
        <Button type="text" label={t('RETRY')} onPress={() => onRetry()} />
      </View>
    );

  return (
    <View style={[styles.rows, style]} onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>
      {items.length > 0 && (
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
      )}
      {items.map((item) => (
        <InvoiceRow key={item.key} item={item} path={item.key} openPaths={open} onToggle={toggle} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 12 },
  title: { marginHorizontal: -12, marginBottom: 4, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  failed: { alignItems: 'center' },
  placeholder: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 6 },
  bar: { width: 110, height: 20, borderRadius: 4 },
});
