import type { Ref } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import { keyboardPressProps } from './keyboardPressProps';
import { useHitSlop } from './useHitSlop';

export type PressProps = Omit<PressableProps, 'style'> & {
  ref?: Ref<View>;
  style?: StyleProp<ViewStyle>;
  /** Fades while it is held. */
  fadeOnPress?: boolean;
  /** How else it looks while it is held. */
  pressedStyle?: StyleProp<ViewStyle>;
  /** Counts no touch beside it, as others lie close by. */
  disableHitSlop?: boolean;
  /** Marks its element in browsers. */
  dataSet?: Record<string, string>;
};

/**
 * What can be pressed: by keyboard, whose focus it shows in the app's colour, by mouse, and by a finger, however
 * small it is.
 */
export function Press({
  fadeOnPress = false,
  disableHitSlop = false,
  dataSet,
  style,
  pressedStyle,
  onLayout,
  ...props
}: PressProps) {
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const held = pressedStyle ?? (fadeOnPress && styles.held);
  const reach = useHitSlop(onLayout, dataSet);
  return (
    <Pressable
      {...(disableHitSlop ? { onLayout, dataSet } : reach)}
      {...props}
      {...keyboardPressProps}
      style={held ? ({ pressed }) => [styles.focus, style, pressed && held] : [styles.focus, style]}
    />
  );
}

const stylesOf = themed((tokens) =>
  StyleSheet.create({
    // The browser draws its ring only while the keyboard is in use.
    focus: { outlineColor: tokens.PRIMARY.REGULAR, outlineOffset: 4 },
    held: { opacity: 0.6 },
  }),
);
