import { isWeb } from '@mirvela/core';
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { FONTS } from '../theme/fonts';
import { MaxTextScale } from '../theme/MaxTextScale';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { HAIRLINE } from './hairline';

type Props = {
  /** Without one a circle is a plain dot. */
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

/** A count or a dot on something else. */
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
  const hasText = text !== undefined && text !== '';
  const body = {
    height: size,
    minWidth: isCircle ? size : undefined,
    borderRadius: size,
    paddingHorizontal: isCircle && !hasText ? 0 : 4,
    backgroundColor: color ?? tokens.SEMANTIC.ERROR.REGULAR,
    borderColor: borderColor ?? tokens.BACKGROUND.WHITE,
  };
  const letters = {
    color: textColor ?? tokens.BACKGROUND.WHITE,
    fontFamily: isCircle ? FONTS.PERSIAN.BOLD : FONTS.PERSIAN.REGULAR,
    fontSize: isCircle ? size - 5 : 10,
    lineHeight: isWeb ? size - 2 : size,
    // Digits have nothing below their line, and would stand too high.
    top: isWeb && isCircle ? 1 : 0,
  };
  return (
    <View style={[styles.container, containerStyle]}>
      <View style={[styles.body, body, style]}>
        {hasText && (
          <MaxTextScale value={1}>
            <Text numberOfLines={1} style={[styles.text, letters, textStyle]}>
              {text}
            </Text>
          </MaxTextScale>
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
