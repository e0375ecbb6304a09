import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Press } from '../basics/Press';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

export type ChoiceRowProps = {
  item: { label: string };
  selected?: boolean;
  onSelect?: () => void;
  style?: StyleProp<ViewStyle>;
};

type Props = ChoiceRowProps & {
  role: 'checkbox' | 'radio';
  /** The check box or radio button at the right end of the row. */
  control: ReactNode;
  labelStyle?: StyleProp<TextStyle>;
};

/** An option in a list. The whole row is pressable, not only its check box or radio button. */
export function ChoiceRow({ role, control, item, selected, onSelect, style, labelStyle }: Props) {
  const { tokens } = useTheme();
  return (
    <Press
      fadeOnPress
      role={role}
      aria-checked={selected}
      style={[styles.row, style]}
      onPress={() => onSelect?.()}
    >
      {control}
      <Text style={[styles.label, { color: tokens.TEXT.REGULAR }, labelStyle]}>{item.label}</Text>
    </Press>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row-reverse', alignItems: 'center', flexGrow: 1, gap: 8, marginHorizontal: 5 },
  label: { flexShrink: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
});
