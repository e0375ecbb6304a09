import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';
import { Radio } from './Radio';

type Props = ChoiceRowProps & { labelStyle?: StyleProp<TextStyle> };

/** A row to choose one of several. */
export function RadioButton({ selected = false, style, ...row }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  return (
    <ChoiceRow
      {...row}
      role="radio"
      mark={<Radio selected={selected} />}
      selected={selected}
      style={[styles.row, selected && styles.selected, style]}
    />
  );
}

const stylesOf = themed(({ DEACTIVE, PRIMARY }) =>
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
