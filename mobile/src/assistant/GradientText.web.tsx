import { FitText } from '@mirvela/ui/src/basics/FitText';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet } from 'react-native';
import { type GradientTextProps, getGradientStyle } from './gradient';

/** A text in Vimo's colours. */
export function GradientText({ shrinkToFit = false, style, ...props }: GradientTextProps) {
  const { tokens } = useTheme();
  const Line = shrinkToFit ? FitText : Text;
  return <Line {...props} style={[style, getGradientStyle(tokens), styles.text]} />;
}

const styles = StyleSheet.create({
  text: { color: 'transparent', backgroundClip: 'text', WebkitBackgroundClip: 'text' } as object,
});
