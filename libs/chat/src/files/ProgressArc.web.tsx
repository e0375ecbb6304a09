import { useReducedMotion } from '@mirvela/core';
import { useEffect, useState } from 'react';
import { getRingGeometry, type ProgressArcProps } from './progressProps';

/** Animated with a CSS transition, so that React doesn't render each frame. */
export function ProgressArc({
  size,
  color,
  thickness,
  fraction,
  isReverse,
  animationDuration,
}: ProgressArcProps) {
  const prefersReducedMotion = useReducedMotion();
  const { radius, circumference } = getRingGeometry(thickness);
  const [visibleFraction, setVisibleFraction] = useState(isReverse ? 1 : 0);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setVisibleFraction(fraction));
    return () => cancelAnimationFrame(frame);
  }, [fraction]);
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
        r={radius}
        stroke={color}
        strokeWidth={thickness}
        strokeLinecap="round"
        strokeDasharray={circumference}
        transform="rotate(-90 50 50)"
        style={{
          strokeDashoffset: circumference * (1 - visibleFraction),
          transition: prefersReducedMotion ? undefined : `stroke-dashoffset ${animationDuration}ms ease`,
        }}
      />
    </svg>
  );
}
