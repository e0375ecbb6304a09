import Svg, { Path } from 'react-native-svg';

/** A figure asleep on a cloud: there is nothing here yet. */
export function Empty({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 180 180" fill="none">
      <Path d="M40 130a24 24 0 0 1 4-47 46 46 0 0 1 88-6 27 27 0 0 1 6 53z" fill="#E6E6E6" />
    </Svg>
  );
}
