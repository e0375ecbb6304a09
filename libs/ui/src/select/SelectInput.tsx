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
import { Item } from './Item';

type Props<Value> = {
  items?: { label: string; value: Value }[];
  label?: string;
  value?: Value | '';
  onChange?: (value: Value | '') => void;
  placeholder?: string;
  /** For the menu. */
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

/** A field whose value is one of several, listed in a menu that opens beneath it. */
export function SelectInput<Value>({
  items = [],
  label = '',
  value = '',
  onChange,
  placeholder = '',
  style,
  containerStyle,
  labelStyle,
}: Props<Value>) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const [isOpen, setOpen] = useState(false);
  const selected = items.findIndex((item) => isEqual(item.value, value));
  const shown = items[selected]?.label ?? placeholder;
  return (
    <View style={[styles.container, containerStyle]}>
      <Text style={[styles.label, labelStyle]}>{label}</Text>
      <View style={[styles.box, isOpen && styles.openBox]}>
        <Press
          fadeOnPress
          role="button"
          aria-expanded={isOpen}
          aria-label={`${label} ${shown}`.trim()}
          style={styles.header}
          onPress={() => setOpen(!isOpen)}
        >
          <Text numberOfLines={1} style={styles.value}>
            {shown}
          </Text>
          <Icon name={isOpen ? 'ExpandLess' : 'ExpandMore'} />
        </Press>
        <Collapsible isOpen={isOpen}>
          {() => (
            <View role="radiogroup" aria-label={label} style={style}>
              <Divider />
              {items.map((item, index) => (
                <Item
                  // biome-ignore lint/suspicious/noArrayIndexKey: values may be records
                  key={index}
                  item={item}
                  isSelected={index === selected}
                  onChange={(chosen) => {
                    onChange?.(chosen);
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

const stylesOf = themed(({ DIVIDER, PRIMARY, TEXT }) =>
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
