/*
 * Combines ChoiceRow, which handles the press and the accessibility state, with a Radio that gets
 * no `onPress` and so only displays the state. This leaves one pressable element per option.
 * `selected` comes from the parent and colours both the ring and the border of the row.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';
import { Radio } from './Radio';

type Props = ChoiceRowProps & { labelStyle?: StyleProp<TextStyle> };

/** The whole row of one option: a round button and its label. `Radio` draws only the round button. */
export function RadioButton({ selected = false, style, ...rowProps }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // `style` comes last, so a parent can override the row's own styles, even the selected border.
  return (
    <ChoiceRow
      {...rowProps}
      role="radio"
      control={<Radio selected={selected} />}
      selected={selected}
      style={[styles.row, selected && styles.selected, style]}
    />
  );
}

const getStyles = themed(({ DEACTIVE, PRIMARY }) =>
  StyleSheet.create({
    row: {
      paddingVertical: 14,
      paddingRight: 14,
      borderWidth: 1,
      borderRadius: 8,
      borderColor: DEACTIVE.LIGHT,
    },
    selected: { borderColor: PRIMARY.REGULAR },
  }),
);
