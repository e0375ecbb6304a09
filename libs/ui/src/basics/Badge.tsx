/*
 * Draws a count label or dot as two nested views: the outer one centres its content and takes
 * `containerStyle`, the inner one is the coloured shape and takes `style`. The height and corner
 * radius come from `size`, as do a circle's minimum width and font size. Caller styles stand last
 * in each style array, so they override the computed values.
 */
import { isWeb } from '@mirvela/core';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { MaxTextScaleContext } from '../theme/MaxTextScaleContext';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { HAIRLINE } from './hairline';

type Props = {
  /** Without a text, a circle badge is a small dot. */
  text?: string | number;
  isCircle?: boolean;
  size?: number;
  color?: string;
  borderColor?: string;
  textColor?: string;
  style?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

/** A small label, usually a count, or a dot without text. */
export function Badge({
  text,
  isCircle = false,
  size = 17,
  color,
  borderColor,
  textColor,
  style,
  containerStyle,
  textStyle,
}: Props) {
  const { tokens } = useTheme();
  // The number 0 counts as text, so a zero count is shown. Only `undefined` and an empty string
  // leave the badge without text.
  const hasText = text !== undefined && text !== '';
  // A circle has a minimum width instead of a fixed one, so a long text widens it into a pill.
  // Without text its padding must be 0: with 4 on each side, a dot of size 6 would be at least 8
  // wide.
  const badgeStyle = {
    height: size,
    minWidth: isCircle ? size : undefined,
    borderRadius: size,
    paddingHorizontal: isCircle && !hasText ? 0 : 4,
    backgroundColor: color ?? tokens.SEMANTIC.ERROR.REGULAR,
    borderColor: borderColor ?? tokens.BACKGROUND.WHITE,
  };
  // With the default size of 17, a circle's text has font size 12. Outside a circle it stays at
  // 10, whatever `size` is.
  const defaultTextStyle = {
    color: textColor ?? tokens.BACKGROUND.WHITE,
    fontFamily: isCircle ? FONTS.PERSIAN.BOLD : FONTS.PERSIAN.REGULAR,
    fontSize: isCircle ? size - 5 : 10,
    lineHeight: isWeb ? size - 2 : size,
    // Digits have no descenders, so they look too high without this pixel.
    top: isWeb && isCircle ? 1 : 0,
  };
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.body, badgeStyle, style]}>
        {hasText && (
          <MaxTextScaleContext value={1}>
            <Text numberOfLines={1} style={[styles.text, defaultTextStyle, textStyle]}>
              {text}
            </Text>
          </MaxTextScaleContext>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { alignItems: 'center', justifyContent: 'center' },
  body: { alignItems: 'center', justifyContent: 'center', borderWidth: HAIRLINE },
  text: { textAlign: 'center' },
});
