import { useReducedMotion } from '@mirvela/core';
import { useEffect, useState } from 'react';
import { type ArcProps, ringOf } from './progressProps';

/** The browser itself moves the dash. */
export function Arc({ size, color, thickness, share, isReverse, animationDuration }: ArcProps) {
  const still = useReducedMotion();
  const { r, round } = ringOf(thickness);
  const [shown, show] = useState(isReverse ? 1 : 0);
  useEffect(() => {
    const frame = requestAnimationFrame(() => show(share));
    return () => cancelAnimationFrame(frame);
  }, [share]);
  return (
    <svg
      aria-hidden
      width={size}
      height={size}
      viewBox="0 0 100 100"
      fill="none"
      style={{ display: 'block', transform: isReverse ? 'scaleX(-1)' : undefined }}
    >
      <circle
        cx={50}
        cy={50}
        r={r}
        stroke={color}
        strokeWidth={thickness}
        strokeLinecap="round"
        strokeDasharray={round}
        transform="rotate(-90 50 50)"
        style={{
          strokeDashoffset: round * (1 - shown),
          transition: still ? undefined : `stroke-dashoffset ${animationDuration}ms ease`,
        }}
      />
    </svg>
  );
}
