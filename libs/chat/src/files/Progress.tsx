import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Arc } from './Arc';

type Props = {
  value: number;
  max: number;
  size: number;
  /** The theme's primary colour unless given. */
  color?: string;
  /** The line's width, in units of a box of 100. */
  thickness?: number;
  /** Leaves the children alone, without ring or size. */
  hide?: boolean;
  /** Puts the children on a ring of its own, light and full. */
  hasBackdrop?: boolean;
  /** Starts full and empties the other way round. */
  isReverse?: boolean;
  /** Milliseconds for each change. */
  animationDuration?: number;
  children?: ReactNode;
};

/** A ring that fills around what stands in its middle. */
export function Progress({
  value,
  max,
  size,
  color,
  thickness = 5,
  hide = false,
  hasBackdrop = false,
  isReverse = false,
  animationDuration = 200,
  children,
}: Props) {
  const { tokens } = useTheme();
  if (hide) return children;
  const circleStyle = { width: size, height: size, borderRadius: size / 2 };
  const backdropStyle = { borderWidth: (thickness * size) / 100, borderColor: tokens.PRIMARY.LIGHT };
  return (
    <View style={[styles.centered, circleStyle]}>
      {hasBackdrop ? <View style={[styles.centered, circleStyle, backdropStyle]}>{children}</View> : children}
      <View style={styles.ring}>
        <Arc
          size={size}
          color={color ?? tokens.PRIMARY.REGULAR}
          thickness={thickness}
          fraction={max ? Math.min(1, value / max) : 0}
          isReverse={isReverse}
          animationDuration={animationDuration}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
  ring: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
});
