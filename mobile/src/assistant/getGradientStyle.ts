import { isWeb } from '@mirvela/core';
import type { ThemeTokens } from '@mirvela/ui/src/theme/tokens';
import type { TextProps } from 'react-native';

export type GradientTextProps = TextProps & {
  /** Reduces the font size until the text fits on one line. */
  shrinkToFit?: boolean;
};

/** Background gradient in the assistant's colours. React Native supports gradients only as an experimental style. */
export function getGradientStyle({ PRIMARY, CYCLE }: ThemeTokens): object {
  const gradient = `linear-gradient(to bottom left, ${PRIMARY.REGULAR}, ${CYCLE.PERIOD.REGULAR})`;
  return isWeb ? { backgroundImage: gradient } : { experimental_backgroundImage: gradient };
}
