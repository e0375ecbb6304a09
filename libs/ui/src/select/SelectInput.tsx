/*
 * Shows the label of the item that matches `value` and, when pressed, expands a menu in which the
 * user picks another one. The parent owns the value, while the component itself only stores
 * whether the menu is open. A pick travels from `SelectMenuItem` through `onChange` to the parent,
 * and the new label appears once the parent passes the new value back.
 */
import isEqual from 'fast-deep-equal';
import { useState } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { Divider } from '../basics/Divider';
import { Press } from '../basics/Press';
import { Collapsible } from '../choice/Collapsible';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { SelectMenuItem } from './SelectMenuItem';

type Props<Value> = {
  items?: { label: string; value: Value }[];
  label?: string;
  /**
   * An empty string is the default and normally matches no item, so the placeholder is shown. An
   * item whose own value is '' does match it and then counts as selected.
   */
  value?: Value | '';
  onChange?: (value: Value | '') => void;
  placeholder?: string;
  /** Style of the opened menu. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

/** A select field. Its options open in a menu below it. */
export function SelectInput<Value>({
  items = [],
  label = '',
  value = '',
  onChange,
  placeholder = '',
  style: menuStyle,
  containerStyle,
  labelStyle,
}: Props<Value>) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [isOpen, setOpen] = useState(false);
  // Values are compared by content, so an object matches even if the parent created an equal copy
  // of it. If several items are equal, the first one is selected.
  const selectedIndex = items.findIndex((item) => isEqual(item.value, value));
  // Without a match the index is -1, `items[-1]` is undefined, and the placeholder is used. An
  // item with an empty label keeps that label, because `??` only replaces null and undefined.
  const displayedText = items[selectedIndex]?.label ?? placeholder;
  return (
    <View style={[styles.container, containerStyle]}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      <View style={[styles.box, isOpen && styles.openBox]}>
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isOpen}
          aria-label={`${label} ${displayedText}`.trim()}
          style={styles.header}
          onPress={() => setOpen(!isOpen)}
        >
          <Text numberOfLines={1} style={styles.value}>
            {displayedText}
          </Text>
          <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} />
        </Press>
        <Collapsible isOpen={isOpen}>
          {() => (
            <View role="radiogroup" aria-label={label} style={menuStyle}>
              <Divider />
              {items.map((item, index) => (
                <SelectMenuItem
                  // biome-ignore lint/suspicious/noArrayIndexKey: option values can be objects, which can't be keys
                  key={index}
                  item={item}
                  isSelected={index === selectedIndex}
                  onChange={(newValue) => {
                    onChange?.(newValue);
                    // The menu also closes when the user presses the option that is already
                    // selected, and `onChange` is called in that case too.
                    setOpen(false);
                  }}
                />
              ))}
            </View>
          )}
        </Collapsible>
      </View>
    </View>
  );
}

const getStyles = themed(({ DIVIDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    container: { marginBottom: 20 },
    label: {
      marginBottom: 8,
      color: TEXT.REGULAR,
      fontFamily: FONTS.PERSIAN.MEDIUM,
      fontSize: 12,
    },
    box: { paddingHorizontal: 20, borderWidth: 1, borderRadius: 7, borderColor: DIVIDER },
    openBox: { borderColor: PRIMARY.REGULAR },
    header: { flexDirection: 'row-reverse', alignItems: 'center', height: 50 },
    value: { flex: 1, color: TEXT.REGULAR },
  }),
);
