import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { Radio } from './Radio';

type Props = {
  item: { label: string };
  selected?: boolean;
  onSelect?: () => void;
  style?: StyleProp<ViewStyle>;
  labelStyle?: StyleProp<TextStyle>;
};

/** A row to choose one of several. */
export function RadioButton({ item, selected = false, onSelect, style, labelStyle }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  return (
    <Press
      fades
      role="radio"
      aria-checked={selected}
      style={[styles.row, selected && styles.selected, style]}
      onPress={() => onSelect?.()}
    >
      <Radio selected={selected} />
      <Text style={[styles.label, labelStyle]}>{item.label}</Text>
    </Press>
  );
}

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      flexGrow: 1,
      gap: 8,
      marginHorizontal: 5,
      paddingVertical: 14,
      paddingRight: 14,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: tokens.DEACTIVE.LIGHT,
    },
    selected: { borderColor: tokens.PRIMARY.REGULAR },
    label: { flexShrink: 1, color: tokens.TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
