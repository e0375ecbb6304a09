import { useId } from 'react';
import { type CouponProps, getCouponOutline } from './getCouponOutline';

/** Background of a discount coupon, with a soft shadow. `overflow: 'visible'` keeps the shadow from being cut off. */
export function CouponBackground({ width, height, fill, stroke }: CouponProps) {
  // Each coupon needs its own filter. If coupons shared one that belongs to a hidden screen, browsers wouldn't draw
  // them.
  const shadowId = `shadow${useId()}`;
  return (
    <svg width={width} height={height} style={{ overflow: 'visible' }} aria-hidden="true">
      <filter id={shadowId} x="-20%" y="-20%" width="140%" height="140%">
        <feDropShadow dx={0} dy={0} stdDeviation={2} floodColor="rgba(0, 0, 0, 0.1)" />
      </filter>
      <path
        d={getCouponOutline(width, height)}
        fill={fill}
        stroke={stroke}
        strokeWidth={1}
        filter={`url(#${shadowId})`}
      />
    </svg>
  );
}
