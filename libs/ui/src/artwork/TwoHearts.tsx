import Svg, { Path } from 'react-native-svg';
import type { SvgProps } from './svgProps';

/** Two outlined hearts, shown with the result of the partner quiz. */
export function TwoHearts({ size = 40, ...svgProps }: SvgProps & { size?: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 40 40" fill="none" {...svgProps}>
      <Path
        d="M14.5 27.5C8.5 23 4 19 4 13.8A5.8 5.8 0 0 1 14.5 10.4 5.8 5.8 0 0 1 25 13.8M27 34c-5-3.6-8.8-6.9-8.8-11.2A4.8 4.8 0 0 1 27 20a4.8 4.8 0 0 1 8.8 2.8C35.8 27.1 32 30.4 27 34z"
        stroke="#9B55CA"
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Svg>
  );
}
