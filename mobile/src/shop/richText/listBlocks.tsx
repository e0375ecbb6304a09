import { digitsEnToFa } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { BlockProps } from './blockProps';
import { isRecord, listOf, textOf, textsOf } from './blocks';
import { HtmlText } from './HtmlText';

type Item = { mark: ReactNode; html: string };
type RowsProps = Omit<BlockProps, 'data'> & { items: Item[]; gap: number };

function Rows({ items, gap, textStyle, containerStyle }: RowsProps) {
  if (!items.length) return null;
  const { color } = StyleSheet.flatten(textStyle) ?? {};
  return (
    <View role="list" style={[{ gap }, containerStyle]}>
      {items.map(({ mark, html }, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: an item is its place
        <View key={place} role="listitem" style={styles.row}>
          <Text style={[styles.mark, color && { color }]}>{mark}</Text>
          <View style={styles.item}>
            <HtmlText rtl html={html} style={textStyle} />
          </View>
        </View>
      ))}
    </View>
  );
}

export function List({ data, ...look }: BlockProps) {
  const isOrdered = data.style === 'ordered';
  const items = textsOf(data.items).map((html, index) => ({
    mark: isOrdered ? `.${digitsEnToFa(index + 1)}` : '•',
    html,
  }));
  return <Rows {...look} items={items} gap={isOrdered ? 2 : 4} />;
}

export function Checklist({ data, ...look }: BlockProps) {
  const items = listOf(data.items)
    .filter(isRecord)
    .map(({ checked, text }) => ({ mark: checked === true ? '☑' : '☐', html: textOf(text) }));
  return <Rows {...look} items={items} gap={4} />;
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', gap: 6 },
  // The full stop stands behind the number.
  mark: { writingDirection: 'ltr' },
  item: { flex: 1 },
});
