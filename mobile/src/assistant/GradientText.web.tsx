import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, type TextProps } from 'react-native';
import { gradient } from './gradient';

/** A text in Vimo's colours. */
export function GradientText({ style, ...props }: TextProps) {
  const { tokens } = useTheme();
  return <Text {...props} style={[style, gradient(tokens), styles.text]} />;
}

const styles = StyleSheet.create({
  text: { color: 'transparent', backgroundClip: 'text', WebkitBackgroundClip: 'text' } as object,
});
