import Svg, { Path } from 'react-native-svg';
import { type CouponProps, couponOutline } from './couponOutline';

/** The outline behind a voucher's content. The canvas leaves room for the outer half of the stroke. */
export function CouponBackground({ width, height, fill, stroke }: CouponProps) {
  return (
    <Svg width={width} height={height + 2} viewBox={`0 0 ${width} ${height}`}>
      <Path d={couponOutline(width, height)} fill={fill} stroke={stroke} strokeWidth={1} />
    </Svg>
  );
}
