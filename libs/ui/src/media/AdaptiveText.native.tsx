import { Text } from '../theme/Text';
import type { AdaptiveTextProps } from './adaptiveTextProps';

/** On phones there are no HTML elements, so `as`, `webStyle` and `dangerouslySetInnerHTML` have no effect. */
export const AdaptiveText = ({ children, nativeStyle }: AdaptiveTextProps) => (
  <Text style={nativeStyle}>{children}</Text>
);
