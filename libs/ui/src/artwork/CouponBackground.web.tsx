import { useId } from 'react';
import { type CouponProps, couponOutline } from './couponOutline';

/** The outline behind a voucher's content, with a soft shadow that may reach past its box. */
export function CouponBackground({ width, height, fill, stroke }: CouponProps) {
  // Its own id: a filter in a hidden screen would blank every coupon that refers to it.
  const shadow = `shadow${useId()}`;
  return (
    <svg width={width} height={height} style={{ overflow: 'visible' }} aria-hidden="true">
      <filter id={shadow} x="-20%" y="-20%" width="140%" height="140%">
        <feDropShadow dx={0} dy={0} stdDeviation={2} floodColor="rgba(0, 0, 0, 0.1)" />
      </filter>
      <path
        d={couponOutline(width, height)}
        fill={fill}
        stroke={stroke}
        strokeWidth={1}
        filter={`url(#${shadow})`}
      />
    </svg>
  );
}
