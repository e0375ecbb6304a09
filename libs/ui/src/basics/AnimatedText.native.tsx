import { useContext } from 'react';
import { StyleSheet, TextInput, type TextInputProps } from 'react-native';
import Animated, { useAnimatedProps } from 'react-native-reanimated';
import { FONTS } from '../theme/fonts';
import { MaxTextScaleContext } from '../theme/MaxTextScaleContext';
import { themed } from '../theme/themed';
import { useTheme } from '../theme/useTheme';
import type { AnimatedTextProps } from './animatedTextProps';

const AnimatedInput = Animated.createAnimatedComponent(TextInput);

/**
 * Shows the text of a shared value and updates it without a React render. It uses a `TextInput`, because `Text` can't
 * be changed from the UI thread.
 */
export function AnimatedText({ text, style, testID }: AnimatedTextProps) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const animatedProps = useAnimatedProps(
    () => ({ text: text.get(), defaultValue: text.get() }) as Partial<TextInputProps>,
  );
  return (
    <AnimatedInput
      testID={testID}
      role="none"
      editable={false}
      maxFontSizeMultiplier={useContext(MaxTextScaleContext)}
      underlineColorAndroid="transparent"
      style={[styles.text, style]}
      animatedProps={animatedProps}
    />
  );
}

const getStyles = themed((tokens) =>
  StyleSheet.create({
    text: {
      padding: 0,
      color: tokens.TEXT.DARK,
      fontFamily: FONTS.PERSIAN.REGULAR,
      textAlign: 'right',
      writingDirection: 'rtl',
    },
  }),
);
