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
import { getLinkProps } from './getLinkProps';
import { keyboardPressProps } from './keyboardPressProps';
import { useTouchAreaProps } from './useTouchAreaProps';

export type PressProps = Omit<PressableProps, 'style'> & {
  ref?: Ref<View>;
  style?: StyleProp<ViewStyle>;
  /** Makes the element half transparent while it is pressed. */
  fadeOnPress?: boolean;
  /** Style while pressed. It replaces the effect of `fadeOnPress`. */
  pressedStyle?: StyleProp<ViewStyle>;
  /** Ignores touches outside the element. Use it when other pressable elements are close by. */
  disableHitSlop?: boolean;
  /** The `data-…` attributes of the element in browsers. */
  dataSet?: Record<string, string>;
  /**
   * The URL of what `onPress` opens. With a mouse, the user can then open it in a new tab. The element must not contain
   * other links or buttons.
   */
  href?: string;
};

/**
 * The component on which everything pressable is built. Unlike `Pressable`, it has a focus ring in the theme's colour,
 * works with the keyboard for every role, and extends the touch area of small elements.
 */
export function Press({
  fadeOnPress = false,
  disableHitSlop = false,
  dataSet,
  style,
  pressedStyle,
  onLayout,
  href,
  onPress,
  ...props
}: PressProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const activeStyle = pressedStyle ?? (fadeOnPress && styles.faded);
  const hitSlopProps = useTouchAreaProps(onLayout, dataSet);
  return (
    <Pressable
      {...(disableHitSlop ? { onLayout, dataSet } : hitSlopProps)}
      {...props}
      {...getLinkProps(props.disabled ? undefined : href, onPress)}
      {...keyboardPressProps}
      style={
        activeStyle ? ({ pressed }) => [styles.focus, style, pressed && activeStyle] : [styles.focus, style]
      }
    />
  );
}

const getStyles = themed((tokens) =>
  StyleSheet.create({
    // The outline is the focus ring. The browser decides when to show it: after keyboard input, not after a click.
    focus: { outlineColor: tokens.PRIMARY.REGULAR, outlineOffset: 4 },
    faded: { opacity: 0.6 },
  }),
);
