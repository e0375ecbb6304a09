import { StyleSheet, type TextProps } from 'react-native';
import { Text } from '../theme/Text';

/** A text on a single line. Its font size shrinks when the line is too narrow. */
export const ShrinkToFitText = ({ style, ...props }: TextProps) => (
  <Text {...props} numberOfLines={1} adjustsFontSizeToFit style={[style, styles.line]} />
);

const styles = StyleSheet.create({ line: { flexShrink: 1 } });
