import { type PressableProps, StyleSheet, View } from 'react-native';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';

type Props = {
  selected?: boolean;
  /** Without a handler, the radio button only displays its state and can't be pressed. */
  onPress?: PressableProps['onPress'];
  /** Colour of the ring and the dot, both when selected and when not. */
  color?: string;
  'aria-label'?: string;
};

export function Radio({ selected = false, onPress, color, 'aria-label': ariaLabel }: Props) {
  const { tokens } = useTheme();
  const circleColor = color ?? (selected ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.LIGHT);
  const circle = (
    <View style={[styles.ring, { borderColor: circleColor }]}>
      {selected && <View style={[styles.dot, { backgroundColor: circleColor }]} />}
    </View>
  );
  if (!onPress) return circle;
  return (
    <Press role="radio" aria-checked={selected} aria-label={ariaLabel} style={styles.press} onPress={onPress}>
      {circle}
    </Press>
  );
}

const styles = StyleSheet.create({
  press: { borderRadius: 14 },
  ring: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderWidth: 2,
    borderRadius: 14,
  },
  dot: { width: 10, height: 10, borderRadius: 5 },
});
