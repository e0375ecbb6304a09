import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { Collapsible } from './Collapsible';

type Build<Section> = (section: Section, index: number, isOpen: boolean) => ReactNode;

type Props<Section> = {
  sections: Section[];
  renderHeader: Build<Section>;
  renderContent: Build<Section>;
  /**
   * What a press does in place of opening the section: it leads elsewhere, and has no content. Null: there is nothing to
   * press.
   */
  getLinkHandler?: (section: Section, index: number) => (() => void) | null | undefined;
  /** Receives the indexes of the open sections after each change. */
  onChangeIndexes?: (indexes: number[]) => void;
  /** Leaves the others open when one opens. */
  expandMultiple?: boolean;
  mainContainerStyle?: StyleProp<ViewStyle>;
  /** Takes the place of `mainContainerStyle`. */
  containerStyle?: StyleProp<ViewStyle>;
  sectionContainerStyle?: StyleProp<ViewStyle> | ((section: Section, index: number) => StyleProp<ViewStyle>);
};

/** Sections that open and close under their headers. All are closed at first. */
export function Accordion<Section>({
  sections,
  renderHeader,
  renderContent,
  getLinkHandler,
  onChangeIndexes,
  expandMultiple = false,
  mainContainerStyle,
  containerStyle = mainContainerStyle,
  sectionContainerStyle,
}: Props<Section>) {
  const [open, setOpen] = useState<number[]>([]);

  const toggle = (index: number) => {
    const others = expandMultiple ? open.filter((other) => other !== index) : [];
    const next = open.includes(index) ? others : [...others, index];
    onChangeIndexes?.(next);
    setOpen(next);
  };

  return (
    <View style={containerStyle}>
      {sections.map((section, index) => {
        const isOpen = open.includes(index);
        const leave = getLinkHandler?.(section, index);
        const style =
          typeof sectionContainerStyle === 'function'
            ? sectionContainerStyle(section, index)
            : sectionContainerStyle;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a section is its place
          <View key={index} style={style}>
            {leave === null ? (
              renderHeader(section, index, false)
            ) : (
              <Press
                fadeOnPress
                role={leave ? 'link' : 'button'}
                aria-expanded={leave ? undefined : isOpen}
                style={styles.header}
                onPress={leave ?? (() => toggle(index))}
              >
                {renderHeader(section, index, isOpen)}
              </Press>
            )}
            {leave === undefined && (
              <Collapsible isOpen={isOpen}>{() => renderContent(section, index, isOpen)}</Collapsible>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ header: { borderRadius: 4 } });
