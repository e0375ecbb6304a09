import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import type { BlockProps } from './blockProps';
import { type Block, blocksOf, textOf } from './blocks';
import { Code, Delimiter, Embed, Picture, Table, Warning } from './boxBlocks';
import { Checklist, List } from './listBlocks';
import { Header, Paragraph, Quote, Raw } from './textBlocks';

const BLOCKS = new Map<string, ComponentType<BlockProps>>([
  ['header', Header],
  ['paragraph', Paragraph],
  ['quote', Quote],
  ['list', List],
  ['checklist', Checklist],
  ['image', Picture],
  ['embed', Embed],
  ['code', Code],
  ['table', Table],
  ['warning', Warning],
  ['raw', Raw],
  ['delimiter', Delimiter],
]);

/** Editors get new kinds of blocks before the app does. Most say something all the same. */
function drawingOf({ type, data }: Block) {
  const drawing = BLOCKS.get(type);
  if (drawing) return drawing;
  if (textOf(data.caption) || textOf(data.text)) return Quote;
  return data.style === 'ordered' || data.style === 'unordered' ? List : undefined;
}

type Props = {
  /** JSON, as the shop's editors write it. */
  richText?: string | null;
  /** Lies over the look of the texts. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** A text of the shop's editors, block by block. */
export function RichTextRenderer({ richText, textStyle, containerStyle }: Props) {
  const blocks = blocksOf(richText);
  if (!blocks.length) return null;
  return (
    <View style={containerStyle}>
      {blocks.map((block, place) => {
        const Drawing = drawingOf(block);
        return (
          Drawing && (
            // biome-ignore lint/suspicious/noArrayIndexKey: ids may be missing or repeat
            <View key={place} style={styles.block}>
              <Drawing data={block.data} textStyle={textStyle} containerStyle={containerStyle} />
            </View>
          )
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: 8 } });
