import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { Icon } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  item: { label: string };
  selected?: boolean;
  onSelect?: () => void;
  style?: StyleProp<ViewStyle>;
};

/** A row to choose any of several. Its caller flips `selected`. */
export function CheckBox({ item, selected = false, onSelect, style }: Props) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  return (
    <Press
      fades
      role="checkbox"
      aria-checked={selected}
      style={[styles.row, style]}
      onPress={() => onSelect?.()}
    >
      <View style={[styles.box, selected && styles.selected]}>
        {selected && <Icon name="Done" size={16} color={tokens.BACKGROUND.WHITE} />}
      </View>
      <Text style={styles.label}>{item.label}</Text>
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
      paddingVertical: 20,
    },
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: 24,
      height: 24,
      borderWidth: 2,
      borderRadius: 8,
      borderColor: tokens.DIVIDER,
    },
    selected: { borderColor: tokens.PRIMARY.REGULAR, backgroundColor: tokens.PRIMARY.REGULAR },
    label: { flexShrink: 1, color: tokens.TEXT.REGULAR, fontFamily: FONTS.PERSIAN.MEDIUM },
  }),
);
