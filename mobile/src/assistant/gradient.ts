import { isWeb } from '@mirvela/core';
import type { Tokens } from '@mirvela/ui/src/theme/tokens';
import type { TextProps } from 'react-native';

export type GradientTextProps = TextProps & {
  /** Keeps to one line: a long text is written smaller. */
  shrinkToFit?: boolean;
};

/** Vimo's colours, from the upper right to the lower left. */
export function getGradientStyle({ PRIMARY, CYCLE }: Tokens): object {
  const image = `linear-gradient(to bottom left, ${PRIMARY.REGULAR}, ${CYCLE.PERIOD.REGULAR})`;
  return isWeb ? { backgroundImage: image } : { experimental_backgroundImage: image };
}
