import type { ComponentType } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { type Block, parseBlocks, toText } from './blocks';
import { Code, Delimiter, Embed, Picture, Table, Warning } from './boxBlocks';
import { Checklist, List } from './listBlocks';
import type { RichTextBlockProps } from './richTextBlockProps';
import { Header, Paragraph, Quote, RawHtml } from './textBlocks';

const COMPONENT_BY_TYPE = new Map<string, ComponentType<RichTextBlockProps>>([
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
  ['raw', RawHtml],
  ['delimiter', Delimiter],
]);

/**
 * The server can send block types that this version of the app doesn't know. Such a block is shown as a quote or a list
 * if its data allows it. Otherwise it is left out.
 */
function getBlockComponent({ type, data }: Block) {
  const component = COMPONENT_BY_TYPE.get(type);
  if (component) return component;
  if (toText(data.caption) || toText(data.text)) return Quote;
  return data.style === 'ordered' || data.style === 'unordered' ? List : undefined;
}

type Props = {
  /** JSON from the shop's server. */
  richText?: string | null;
  /** Overrides the default style of the texts. Image captions, embedded content, code and warning titles ignore it. */
  textStyle?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Shows a formatted text, such as a product description. It shows nothing if `richText` is empty or invalid. */
export function RichTextRenderer({ richText, textStyle, containerStyle }: Props) {
  const blocks = parseBlocks(richText);
  if (!blocks.length) return null;
  return (
    <View style={containerStyle}>
      {blocks.map((block, index) => {
        const BlockComponent = getBlockComponent(block);
        return (
          BlockComponent && (
            // biome-ignore lint/suspicious/noArrayIndexKey: the ids of blocks can be missing or duplicated
            <View key={index} style={styles.block}>
              <BlockComponent data={block.data} textStyle={textStyle} containerStyle={containerStyle} />
            </View>
          )
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ block: { marginBottom: 8 } });
