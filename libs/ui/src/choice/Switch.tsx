import { useReducedMotion } from '@mirvela/core';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { Press } from '../basics/Press';
import { ShrinkToFitText } from '../basics/ShrinkToFitText';
import { FONTS } from '../theme/fonts';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

/** The view of a `Switch`, which is a segmented control and not an on/off switch. */
export type SwitchRef = View;

type Props<Value> = {
  ref?: Ref<SwitchRef>;
  /** The first option is at the left. */
  options?: { label: string; value: Value }[];
  /** Index of the initially selected option. */
  initial?: number;
  onPress?: (value: Value) => void;
  width?: number;
};

/** A segmented control, not an on/off switch: options side by side, and a highlight on the selected one. */
export function Switch<Value>({
  ref,
  options = [],
  initial: initialIndex = 0,
  onPress: onSelect,
  width,
}: Props<Value>) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const [selectedIndex, setSelectedIndex] = useState(initialIndex);
  const slideTransition = {
    transitionProperty: 'transform' as const,
    transitionDuration: useReducedMotion() ? 0 : 180,
  };
  return (
    <View ref={ref} role="radiogroup" style={[styles.track, { width }]}>
      <Animated.View
        style={[
          styles.thumbArea,
          { width: `${100 / options.length}%`, transform: [{ translateX: `${100 * selectedIndex}%` }] },
          slideTransition,
        ]}
      >
        <View style={styles.thumb} />
      </Animated.View>
      {/* Reversed, so that keyboard and screen reader go from right to left, as Persian is read. */}
      {options
        .map(({ label, value }, index) => (
          <Press
            key={label}
            role="radio"
            aria-checked={index === selectedIndex}
            style={styles.option}
            onPress={() => {
              setSelectedIndex(index);
              onSelect?.(value);
            }}
          >
            <ShrinkToFitText style={[styles.label, index === selectedIndex && styles.selected]}>
              {label}
            </ShrinkToFitText>
          </Press>
        ))
        .reverse()}
    </View>
  );
}

const HEIGHT = 40;
const MARGIN = 4;

const getStyles = themed((tokens) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row-reverse',
      height: HEIGHT,
      borderRadius: HEIGHT / 2,
      backgroundColor: tokens.CONTROL.TRACK,
    },
    thumbArea: { position: 'absolute', left: 0, top: 0, bottom: 0, padding: MARGIN },
    thumb: { flex: 1, borderRadius: HEIGHT / 2 - MARGIN, backgroundColor: tokens.CONTROL.THUMB },
    option: {
      flexDirection: 'row',
      flexGrow: 1,
      flexBasis: 0,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: 8,
      borderRadius: HEIGHT / 2,
    },
    label: { color: tokens.TEXT.REGULAR, fontFamily: FONTS.PERSIAN.REGULAR, textAlign: 'center' },
    selected: { color: tokens.TEXT.DARK },
  }),
);
