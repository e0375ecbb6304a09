import { StyleSheet, View } from 'react-native';
import { Icon } from '../icons/Icon';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { ChoiceRow, type ChoiceRowProps } from './ChoiceRow';

/** A row to choose any of several. Its caller flips `selected`. */
export function CheckBox({ selected = false, style, ...row }: ChoiceRowProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const box = (
    <View style={[styles.box, selected && styles.selected]}>
      {selected && <Icon name="Done" size={16} color={tokens.BACKGROUND.WHITE} />}
    </View>
  );
  return <ChoiceRow {...row} role="checkbox" mark={box} selected={selected} style={[styles.row, style]} />;
}

const stylesOf = themed(({ DEACTIVE, PRIMARY }) =>
  StyleSheet.create({
    row: { paddingVertical: 20 },
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 24,
      height: 24,
      borderWidth: 2,
      borderRadius: 8,
      // As a radio's ring: the colour of dividers can't be seen on a dark sheet.
      borderColor: DEACTIVE.LIGHT,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.REGULAR },
  }),
);
