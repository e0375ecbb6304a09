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
  /** Hides the ring, but not the children. Without the ring, the component is only as large as its children. */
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
  hasBackdrop: hasBackgroundRing = false,
  isReverse: isCountdown = false,
  animationDuration = 200,
  children,
}: Props) {
  const { tokens } = useTheme();
  if (isRingHidden) return children;
  const circleStyle = { width: size, height: size, borderRadius: size / 2 };
  const backgroundRingStyle = { borderWidth: (thickness * size) / 100, borderColor: tokens.PRIMARY.LIGHT };
  return (
    <View style={[styles.centered, circleStyle]}>
      {hasBackgroundRing ? (
        <View style={[styles.centered, circleStyle, backgroundRingStyle]}>{children}</View>
      ) : (
        children
      )}
      <View style={styles.ring}>
        <ProgressArc
          size={size}
          color={color ?? tokens.PRIMARY.REGULAR}
          thickness={thickness}
          filledFraction={max ? Math.min(1, value / max) : 0}
          isReverse={isCountdown}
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
