import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProgressArc } from './ProgressArc';

type Props = {
  value: number;
  max: number;
  size: number;
  /** Defaults to the primary colour of the theme. */
  color?: string;
  /** The width of the line, relative to a ring with a diameter of 100. */
  thickness?: number;
  /** Hides the ring, but not the children. The component's fixed size is omitted, too. */
  hide?: boolean;
  /** Also draws a full, light ring behind the progress. */
  hasBackdrop?: boolean;
  /** For countdowns: the ring starts full and empties in the opposite direction. */
  isReverse?: boolean;
  /** How long the ring takes to move to a new value, in milliseconds. */
  animationDuration?: number;
  children?: ReactNode;
};

/** A circular progress bar with its children in the centre. */
export function Progress({
  value,
  max,
  size,
  color,
  thickness = 5,
  hide: isRingHidden = false,
  hasBackdrop = false,
  isReverse = false,
  animationDuration = 200,
  children,
}: Props) {
  const { tokens } = useTheme();
  if (isRingHidden) return children;
  const circleStyle = { width: size, height: size, borderRadius: size / 2 };
  const backdropStyle = { borderWidth: (thickness * size) / 100, borderColor: tokens.PRIMARY.LIGHT };
  return (
    <View style={[styles.centered, circleStyle]}>
      {hasBackdrop ? <View style={[styles.centered, circleStyle, backdropStyle]}>{children}</View> : children}
      <View style={styles.ring}>
        <ProgressArc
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
