const CORNER_RADIUS = 18;
const NOTCH_RADIUS = 18;

/** Returns the SVG path of a coupon: rounded corners, and a half circle cut out of the left and the right side. */
export function getCouponOutline(width: number, height: number) {
  const centerY = height / 2;
  return [
    `M0 ${CORNER_RADIUS}Q0 0 ${CORNER_RADIUS} 0`,
    `H${width - CORNER_RADIUS}Q${width} 0 ${width} ${CORNER_RADIUS}`,
    `V${centerY - NOTCH_RADIUS}A${NOTCH_RADIUS} ${NOTCH_RADIUS} 0 0 0 ${width} ${centerY + NOTCH_RADIUS}`,
    `V${height - CORNER_RADIUS}Q${width} ${height} ${width - CORNER_RADIUS} ${height}`,
    `H${CORNER_RADIUS}Q0 ${height} 0 ${height - CORNER_RADIUS}`,
    `V${centerY + NOTCH_RADIUS}A${NOTCH_RADIUS} ${NOTCH_RADIUS} 0 0 0 0 ${centerY - NOTCH_RADIUS}Z`,
  ].join('');
}

export interface CouponProps {
  width: number;
  height: number;
  fill: string;
  stroke?: string;
}
