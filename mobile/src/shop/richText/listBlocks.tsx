/*
 * Renders bulleted, numbered and check lists. `List` and `Checklist` turn the block's data into
 * pairs of a marker and an HTML text, and `ListItems` lays these out and renders nothing if there
 * are none.
 */
import { digitsEnToFa } from '@mirvela/core';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isJsonObject, toArray, toNonEmptyTexts, toText } from './blocks';
import { HtmlText } from './HtmlText';
import type { RichTextBlockProps } from './richTextBlockProps';

type ListItem = { marker: ReactNode; html: string };
type ListItemsProps = Omit<RichTextBlockProps, 'data'> & { items: ListItem[]; gap: number };

function ListItems({ items, gap, textStyle, containerStyle }: ListItemsProps) {
  if (!items.length) return null;
  // The marker takes only the colour from `textStyle`, which has to be flattened because it can be
  // a nested array or missing.
  const { color } = StyleSheet.flatten(textStyle) ?? {};
  return (
    <View role="list" style={[{ gap }, containerStyle]}>
      {items.map(({ marker, html }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: items have no id
        <View key={index} role="listitem" style={styles.row}>
          <Text style={[styles.marker, color && { color }]}>{marker}</Text>
          <View style={styles.item}>
            <HtmlText rtl html={html} style={textStyle} />
          </View>
        </View>
      ))}
    </View>
  );
}

export function List({ data, ...styleProps }: RichTextBlockProps) {
  const isOrdered = data.style === 'ordered';
  // Empty items are removed before numbering, so the numbers have no gaps: `['سیب', '', 'به']`
  // gives `.۱` and `.۲`.
  const items = toNonEmptyTexts(data.items).map((html, index) => ({
    marker: isOrdered ? `.${digitsEnToFa(index + 1)}` : '•',
    html,
  }));
  return <ListItems {...styleProps} items={items} gap={isOrdered ? 2 : 4} />;
}

export function Checklist({ data, ...styleProps }: RichTextBlockProps) {
  // Only a real `true` counts as checked, not 1 or "true". Unlike in `List`, an object without
  // usable text stays as a box with no text.
  const items = toArray(data.items)
    .filter(isJsonObject)
    .map(({ checked, text }) => ({ marker: checked === true ? '☑' : '☐', html: toText(text) }));
  return <ListItems {...styleProps} items={items} gap={4} />;
}

/**
 * The marker comes first in the row, so `row-reverse` places it to the right of its text when the
 * layout runs from left to right.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', gap: 6 },
  // Persian list numbers look like ".1". The text is already in this order. Without `ltr`, it would be reversed.
  marker: { writingDirection: 'ltr' },
  item: { flex: 1 },
});
