import Svg, { Path } from 'react-native-svg';

/** A chevron that points to the next step. It points left, because Persian is read from right to left. */
export function NextChevron({ size = 4.18 }: { size?: number }) {
  return (
    <Svg width={size} height={(7.36 * size) / 4.18} viewBox="0 0 4.18198275 7.363963" fill="none">
      <Path
        d="M3.991 .191a.65 .65 0 0 1 0 .919L1.419 3.682l2.572 2.572a.65 .65 0 0 1-.919 .919L.04 4.142a.65 .65 0 0 1 0-.919L3.072 .191a.65 .65 0 0 1 .919 0z"
        fill="#C1BFC2"
      />
    </Svg>
  );
}
