import { StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';

/** A row with a check box and a label. It keeps no state: the parent must update `selected` in `onSelect`. */
export function CheckBox({ selected = false, style, ...rowProps }: ChoiceRowProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const checkBox = (
    <View style={[styles.box, selected && styles.selected]}>
      {selected && <Icon name="Done" size={16} color={tokens.BACKGROUND.WHITE} />}
    </View>
  );
  return (
    <ChoiceRow
      {...rowProps}
      role="checkbox"
      control={checkBox}
      selected={selected}
      style={[styles.row, style]}
    />
  );
}

const getStyles = themed(({ DEACTIVE, PRIMARY }) =>
  StyleSheet.create({
    row: { paddingVertical: 20 },
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 24,
      height: 24,
      borderWidth: 2,
      borderRadius: 8,
      // `Radio` uses this colour for its ring, too. The `DIVIDER` colour would be invisible on a dark sheet.
      borderColor: DEACTIVE.LIGHT,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
  }),
);
