import { useReducedMotion } from '@mirvela/core';
import { useEffect, useState } from 'react';
import { getRingGeometry, type ProgressArcProps } from './progressProps';

/** Animated with a CSS transition, so that React doesn't render each frame. */
export function ProgressArc({
  size,
  color,
  thickness,
  filledFraction,
  isReverse: isCountdown,
  animationDuration,
}: ProgressArcProps) {
  const prefersReducedMotion = useReducedMotion();
  const { radius, circumference } = getRingGeometry(thickness);
  const [visibleFraction, setVisibleFraction] = useState(isCountdown ? 1 : 0);
  useEffect(() => {
    const frame = requestAnimationFrame(() => setVisibleFraction(filledFraction));
    return () => cancelAnimationFrame(frame);
  }, [filledFraction]);
  return (
    <svg
      aria-hidden
      width={size}
      height={size}
      viewBox="0 0 100 100"
      fill="none"
      style={{ display: 'block', transform: isCountdown ? 'scaleX(-1)' : undefined }}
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
