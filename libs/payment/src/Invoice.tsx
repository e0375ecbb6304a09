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
  /** Undefined until the invoice has loaded, and if it couldn't be loaded. */
  items?: InvoiceItem[];
  isLoading: boolean;
  onRetry: () => void;
  style?: StyleProp<ViewStyle>;
};

/** The rows of an invoice. Expanded rows stay expanded when the invoice is refetched for other wallets or discounts. */
export function Invoice({ title, items, isLoading, onRetry, style }: Props) {
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  const [expandedRowPaths, setExpandedRowPaths] = useState<string[]>([]);
  const [heightBeforeRefetch, setHeightBeforeRefetch] = useState(0);

  const togglePath = (path: string) =>
    setExpandedRowPaths(
      expandedRowPaths.includes(path)
        ? expandedRowPaths.filter((expandedPath) => expandedPath !== path)
        : [...expandedRowPaths, path],
    );

  if (!items)
    return isLoading ? (
      // Keep the last height. Otherwise the page gets shorter, which can move the switch that the user has just tapped.
      <SkeletonContainer style={[styles.rows, { minHeight: heightBeforeRefetch }, style]}>
        {[0, 1, 2, 3].map((row) => (
          <View key={row} style={styles.skeletonRow}>
            <Skeleton style={styles.skeletonBar} />
            <Skeleton style={styles.skeletonBar} />
          </View>
        ))}
      </SkeletonContainer>
    ) : (
      <View style={[styles.retry, style]}>
        <Button type="text" label={t('RETRY')} onPress={() => onRetry()} />
      </View>
    );

  return (
    <View
      style={[styles.rows, style]}
      onLayout={({ nativeEvent }) => setHeightBeforeRefetch(nativeEvent.layout.height)}
    >
      {items.length > 0 && (
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
      )}
      {items.map((item) => (
        <InvoiceRow
          key={item.key}
          item={item}
          path={item.key}
          expandedRowPaths={expandedRowPaths}
          onToggle={togglePath}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  rows: { paddingHorizontal: 12 },
  title: { marginHorizontal: -12, marginBottom: 4, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  retry: { alignItems: 'center' },
  skeletonRow: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 6 },
  skeletonBar: { width: 110, height: 20, borderRadius: 4 },
});
