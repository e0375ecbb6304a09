import Svg, { Path } from 'react-native-svg';
import { type CouponProps, getCouponOutline } from './getCouponOutline';

/** Background of a discount coupon. It is 2 px higher than `height`, so that the lower border isn't cut off. */
export function CouponBackground({ width, height, fill, stroke }: CouponProps) {
  return (
    <Svg width={width} height={height + 2} viewBox={`0 0 ${width} ${height}`}>
      <Path d={getCouponOutline(width, height)} fill={fill} stroke={stroke} strokeWidth={1} />
    </Svg>
  );
}
