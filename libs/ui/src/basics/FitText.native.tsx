import { StyleSheet, type TextProps } from 'react-native';
import { Text } from '../theme/Text';

/** A text on one line, written smaller when the line is too short for it. */
export const FitText = ({ style, ...props }: TextProps) => (
  <Text {...props} numberOfLines={1} adjustsFontSizeToFit style={[style, styles.line]} />
);

const styles = StyleSheet.create({ line: { flexShrink: 1 } });
