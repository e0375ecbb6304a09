import { Text } from '../theme/Text';
import type { AdaptiveTextProps } from './adaptiveTextProps';

/** A text that is a heading or a paragraph where search engines read it. */
export const AdaptiveText = ({ children, nativeStyle }: AdaptiveTextProps) => (
  <Text style={nativeStyle}>{children}</Text>
);
