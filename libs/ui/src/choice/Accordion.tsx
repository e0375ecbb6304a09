import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { Collapsible } from './Collapsible';

type RenderSection<Section> = (section: Section, index: number, isOpen: boolean) => ReactNode;

type Props<Section> = {
  sections: Section[];
  renderHeader: RenderSection<Section>;
  renderContent: RenderSection<Section>;
  /**
   * Decides how the header of a section behaves:
   * - a function: the header is a link that calls it, and the section has no content
   * - `null`: the header can't be pressed, and the section has no content
   * - `undefined`: a press opens or closes the section
   */
  getHeaderPressHandler?: (section: Section, index: number) => (() => void) | null | undefined;
  /** Returns the URL of what the function from `getHeaderPressHandler` opens. */
  getHeaderUrl?: (section: Section, index: number) => string | undefined;
  /** Receives the indexes of the open sections after each change. */
  onChangeIndexes?: (indexes: number[]) => void;
  /** Allows several open sections. By default, opening one closes the others. */
  expandMultiple?: boolean;
  /** This and `containerStyle` style the same view, around all sections. `containerStyle` wins if both are set. */
  mainContainerStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  sectionContainerStyle?: StyleProp<ViewStyle> | ((section: Section, index: number) => StyleProp<ViewStyle>);
};

/** A list of sections. A press on a header opens or closes its content. All sections are closed at first. */
export function Accordion<Section>({
  sections,
  renderHeader,
  renderContent,
  getHeaderPressHandler,
  getHeaderUrl,
  onChangeIndexes,
  expandMultiple = false,
  mainContainerStyle,
  containerStyle = mainContainerStyle,
  sectionContainerStyle,
}: Props<Section>) {
  const [openIndexes, setOpenIndexes] = useState<number[]>([]);

  const toggle = (index: number) => {
    const otherOpenIndexes = expandMultiple ? openIndexes.filter((openIndex) => openIndex !== index) : [];
    const newIndexes = openIndexes.includes(index) ? otherOpenIndexes : [...otherOpenIndexes, index];
    onChangeIndexes?.(newIndexes);
    setOpenIndexes(newIndexes);
  };

  return (
    <View style={containerStyle}>
      {sections.map((section, index) => {
        const isOpen = openIndexes.includes(index);
        const onHeaderPress = getHeaderPressHandler?.(section, index);
        const style =
          typeof sectionContainerStyle === 'function'
            ? sectionContainerStyle(section, index)
            : sectionContainerStyle;
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: sections have no id
          <View key={index} style={style}>
            {onHeaderPress === null ? (
              renderHeader(section, index, false)
            ) : (
              <Press
                fadeOnPress
                role={onHeaderPress ? 'link' : 'button'}
                aria-expanded={onHeaderPress ? undefined : isOpen}
                style={styles.header}
                href={onHeaderPress && getHeaderUrl?.(section, index)}
                onPress={onHeaderPress ?? (() => toggle(index))}
              >
                {renderHeader(section, index, isOpen)}
              </Press>
            )}
            {onHeaderPress === undefined && (
              <Collapsible isOpen={isOpen}>{() => renderContent(section, index, isOpen)}</Collapsible>
            )}
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ header: { borderRadius: 4 } });
