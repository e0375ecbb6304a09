/*
 * Renders an icon and a message in one semantic colour family, chosen by `type`, and leaves
 * showing and hiding the box to its parent.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Icon, type IconProps } from '../icons/Icon';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';

type Props = {
  message?: string;
  type?: 'info' | 'error' | 'success' | 'warning';
  icon?: IconProps['name'];
  style?: StyleProp<ViewStyle>;
};

/** A coloured box with an icon and a short message, shown inside a page. */
export function Notice({ message, type = 'info', icon = 'Info', style }: Props) {
  const { tokens } = useTheme();
  // Each entry supplies a `LIGHT` shade for the box and a `REGULAR` one for the icon. `type`
  // doesn't change the icon, which is "Info" unless the caller sets `icon`.
  const colors = {
    info: tokens.SEMANTIC.INFO,
    error: tokens.SEMANTIC.ERROR,
    success: tokens.SEMANTIC.SUCCESS,
    warning: tokens.SEMANTIC.WARNING,
  }[type];
  return (
    <View style={[styles.box, { backgroundColor: colors.LIGHT }, style]}>
      <Icon name={icon} size={20} color={colors.REGULAR} />
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

/**
 * The reversed row puts the icon on the right, and `flex: 1` makes the message wrap in the
 * remaining width.
 */
const styles = StyleSheet.create({
  box: { flexDirection: 'row-reverse', gap: 8, padding: 8, borderRadius: 8 },
  message: { flex: 1, fontSize: 12, lineHeight: 20 },
});
