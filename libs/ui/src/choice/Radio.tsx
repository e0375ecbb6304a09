import { type PressableProps, StyleSheet, View } from 'react-native';
import { Press } from '../basics/Press';
import { useTheme } from '../theme/useTheme';

type Props = {
  selected?: boolean;
  /** Without it the circle only shows. */
  onPress?: PressableProps['onPress'];
  /** Colours ring and dot, selected or not. */
  color?: string;
  'aria-label'?: string;
};

export function Radio({ selected = false, onPress, color, 'aria-label': name }: Props) {
  const { tokens } = useTheme();
  const ring = color ?? (selected ? tokens.PRIMARY.REGULAR : tokens.DEACTIVE.LIGHT);
  const circle = (
    <View style={[styles.ring, { borderColor: ring }]}>
      {selected && <View style={[styles.dot, { backgroundColor: ring }]} />}
    </View>
  );
  if (!onPress) return circle;
  return (
    <Press role="radio" aria-checked={selected} aria-label={name} style={styles.press} onPress={onPress}>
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
