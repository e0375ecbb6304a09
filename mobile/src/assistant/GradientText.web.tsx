import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';
import { type GradientTextProps, getGradientStyle } from './getGradientStyle';

/** Text with a colour gradient: a background that is clipped to the shape of the transparent letters. */
export function GradientText({ shrinkToFit = false, style, ...props }: GradientTextProps) {
  const { tokens } = useTheme();
  const TextComponent = shrinkToFit ? ShrinkToFitText : Text;
  return <TextComponent {...props} style={[style, getGradientStyle(tokens), styles.text]} />;
}

const styles = StyleSheet.create({
  text: { color: 'transparent', backgroundClip: 'text', WebkitBackgroundClip: 'text' } as object,
});
