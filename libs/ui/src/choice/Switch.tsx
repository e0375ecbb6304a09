import { useReducedMotion } from '@mirvela/core';
import { type Ref, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { FitText } from '../basics/FitText';
import { Press } from '../basics/Press';
import { FONTS } from '../theme/fonts';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';

export type SwitchRef = View;

type Props<Value> = {
  ref?: Ref<SwitchRef>;
  /** Side by side, the first at the left. */
  options?: { label: string; value: Value }[];
  /** Index of the option that is selected at first. */
  initial?: number;
  onPress?: (value: Value) => void;
  width?: number;
};

/** A few options on a track, with a thumb that slides behind the selected one. */
export function Switch<Value>({ ref, options = [], initial = 0, onPress, width }: Props<Value>) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const [selected, setSelected] = useState(initial);
  const slide = {
    transitionProperty: 'transform' as const,
    transitionDuration: useReducedMotion() ? 0 : 180,
  };
  return (
    <View ref={ref} role="radiogroup" style={[styles.track, { width }]}>
      <Animated.View
        style={[
          styles.place,
          { width: `${100 / options.length}%`, transform: [{ translateX: `${100 * selected}%` }] },
          slide,
        ]}
      >
        <View style={styles.thumb} />
      </Animated.View>
      {/* Keys and screen readers meet them as she reads: from the right. */}
      {options
        .map(({ label, value }, index) => (
          <Press
            key={label}
            role="radio"
            aria-checked={index === selected}
            style={styles.option}
            onPress={() => {
              setSelected(index);
              onPress?.(value);
            }}
          >
            <FitText style={[styles.label, index === selected && styles.selected]}>{label}</FitText>
          </Press>
        ))
        .reverse()}
    </View>
  );
}

const HEIGHT = 40;
const MARGIN = 4;

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    track: {
      flexDirection: 'row-reverse',
      height: HEIGHT,
      borderRadius: HEIGHT / 2,
      backgroundColor: tokens.CONTROL.TRACK,
    },
    place: { position: 'absolute', left: 0, top: 0, bottom: 0, padding: MARGIN },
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
