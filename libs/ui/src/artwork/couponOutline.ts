const CORNER = 18;
const NOTCH = 18;

/** A coupon: quarter curves at the corners, a half circle cut into the middle of each side. */
export function couponOutline(width: number, height: number) {
  const middle = height / 2;
  return [
    `M0 ${CORNER}Q0 0 ${CORNER} 0`,
    `H${width - CORNER}Q${width} 0 ${width} ${CORNER}`,
    `V${middle - NOTCH}A${NOTCH} ${NOTCH} 0 0 0 ${width} ${middle + NOTCH}`,
    `V${height - CORNER}Q${width} ${height} ${width - CORNER} ${height}`,
    `H${CORNER}Q0 ${height} 0 ${height - CORNER}`,
    `V${middle + NOTCH}A${NOTCH} ${NOTCH} 0 0 0 0 ${middle - NOTCH}Z`,
  ].join('');
}

export interface CouponProps {
  width: number;
  height: number;
  fill: string;
  stroke?: string;
}
