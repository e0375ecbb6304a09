import { useEffect, useRef, useState } from 'react';

/** Follows a value, at most once in each interval. The latest one always arrives. */
export function useThrottle<Value>(value: Value, interval: number): Value {
  const [taken, setTaken] = useState(value);
  const last = useRef(Number.NEGATIVE_INFINITY);
  useEffect(() => {
    const take = () => {
      last.current = performance.now();
      setTaken(() => value);
    };
    const taking = setTimeout(take, Math.max(0, last.current + interval - performance.now()));
    return () => clearTimeout(taking);
  }, [value, interval]);
  return taken;
}
