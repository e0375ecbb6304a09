/*
 * Draws an option as a plain View when there is no `onPress`, and as a pressable check box
 * otherwise; both get the same styles and content. It keeps no selection state: `isSelected` picks
 * the colours, the bold label and `aria-checked`, so a press changes nothing here until the parent
 * passes a new value.
 */
import {
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Press } from '../basics/Press';
import { Image } from '../media/Image';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

type Props = {
  label?: string;
  /** URL of a picture to the right of the label. */
  icon?: string;
  isSelected?: boolean;
  disabled?: boolean;
  onPress?: PressableProps['onPress'];
  style?: StyleProp<ViewStyle>;
  titleStyle?: StyleProp<TextStyle>;
};

/** A single chip, despite its name: the rounded label of one option. Without `onPress` it only displays the option. */
export function Chips({
  label,
  icon: iconUrl,
  isSelected = false,
  disabled = false,
  onPress,
  style,
  titleStyle: labelStyle,
}: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  // Later entries win, so `style` from the parent can override the selected colours as well as the
  // base ones.
  const chipStyle = [styles.chip, isSelected && styles.selected, style];
  // `!!` turns an empty string into `false`, which renders nothing. A bare string directly in a
  // View is an error in React Native.
  const content = (
    <>
      {!!label && <Text style={[styles.label, isSelected && styles.selectedLabel, labelStyle]}>{label}</Text>}
      {!!iconUrl && <Image source={iconUrl} style={styles.icon} />}
    </>
  );
  // `disabled` has no effect here, as a plain View can't be pressed anyway.
  if (!onPress) return <View style={chipStyle}>{content}</View>;
  return (
    <Press
      fadeOnPress
      role="checkbox"
      aria-checked={isSelected}
      disabled={disabled}
      style={chipStyle}
      onPress={onPress}
    >
      {content}
    </Press>
  );
}

const getStyles = themed(({ BACKGROUND, BORDER, PRIMARY }) =>
  StyleSheet.create({
    chip: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 4,
      paddingVertical: 3,
      paddingHorizontal: 12,
      borderWidth: 1,
      borderRadius: 56,
      borderColor: BORDER.LIGHTER,
      backgroundColor: BACKGROUND.WHITE,
    },
    selected: { borderColor: PRIMARY.REGULAR, backgroundColor: PRIMARY.LIGHT },
    label: { fontFamily: FONTS.PERSIAN.LIGHT, fontSize: 16 },
    selectedLabel: { color: PRIMARY.REGULAR, fontFamily: FONTS.PERSIAN.BOLD },
    icon: { width: 16, height: 16 },
  }),
);
