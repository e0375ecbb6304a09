import { useEffect, useRef, useState } from 'react';

/** Returns `value`, but changes at most once per `interval` milliseconds. The latest value is never lost, only delayed. */
export function useThrottle<Value>(value: Value, interval: number): Value {
  const [throttledValue, setThrottledValue] = useState(value);
  const lastUpdateTime = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    const update = () => {
      lastUpdateTime.current = performance.now();
      setThrottledValue(() => value);
    };
    const timer = setTimeout(update, Math.max(0, lastUpdateTime.current + interval - performance.now()));
    return () => clearTimeout(timer);
  }, [value, interval]);
  return throttledValue;
}
