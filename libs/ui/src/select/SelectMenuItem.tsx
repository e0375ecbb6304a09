/*
 * Draws one radio option and reports its value when pressed; whether it is selected is decided by
 * the parent.
 */
import { StyleSheet } from 'react-native';
import { Press } from '../basics/Press';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

type Props<Value> = {
  item?: { label?: string; value?: Value };
  isSelected?: boolean;
  /**
   * Receives '' when the item has no value, since a null or undefined value is replaced. Other
   * falsy values such as 0 and false are passed on unchanged.
   */
  onChange?: (value: Value | '') => void;
};

/** An option in the menu of a `SelectInput`. */
export function SelectMenuItem<Value>({
  item: { label = '', value } = {},
  isSelected = false,
  onChange,
}: Props<Value>) {
  const { tokens } = useTheme();
  return (
    <Press
      fadeOnPress
      role="radio"
      aria-checked={isSelected}
      style={styles.row}
      onPress={() => onChange?.(value ?? '')}
    >
      <Text style={[styles.label, { color: isSelected ? tokens.PRIMARY.REGULAR : tokens.TEXT.REGULAR }]}>
        {label}
      </Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', paddingVertical: 10 },
  label: { flex: 1 },
});
