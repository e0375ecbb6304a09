/*
 * Draws one pressable menu row: an icon with an optional count badge, a name, an optional value
 * and an arrow. It keeps no state of its own, so the caller's props decide what is shown and what
 * a press does.
 */
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  name: string;
  icon: string;
  onPress?: () => void;
  hasArrow?: boolean;
  /**
   * The default also covers a count that hasn't loaded: `undefined` becomes 0, and the badge is
   * only drawn above 0.
   */
  badgeNumber?: number;
  value?: string;
};

export function NavigationRow({ name, icon, onPress, hasArrow = true, badgeNumber = 0, value }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <Press role="button" onPress={onPress} style={styles.row} pressedStyle={styles.pressed}>
      <View>
        <Icon name={icon} />
        {badgeNumber > 0 && <Badge isCircle size={15} text={badgeNumber} containerStyle={styles.badge} />}
      </View>
      <Text style={styles.name}>{name}</Text>
      {value ? <Text style={styles.value}>{value}</Text> : null}
      {hasArrow && <Icon name="ChevronLeft" size={20} color={tokens.DEACTIVE.REGULAR} />}
    </Press>
  );
}

/**
 * `name` takes all the free space, which pushes the value and the arrow to the far end of the row.
 */
const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      minHeight: 52,
      paddingHorizontal: 16,
      outlineOffset: -2,
    },
    pressed: { backgroundColor: PRIMARY.LIGHT },
    badge: { position: 'absolute', top: -4, right: -4 },
    name: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM },
    value: { color: TEXT.REGULAR, fontSize: 12 },
  }),
);
