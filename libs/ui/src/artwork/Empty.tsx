import Svg from 'react-native-svg';
import { lazyPicture } from './lazyPicture';

const Shapes = lazyPicture('Empty');

/** Where a list has nothing to show yet. Its greys suit both themes. */
export function Empty({ size }: { size: number }) {
  return (
    <Svg width={size} height={size} viewBox="0 0 180 180" fill="none">
      <Shapes />
    </Svg>
  );
}
