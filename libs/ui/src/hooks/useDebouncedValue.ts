import { useEffect, useState } from 'react';

/** Returns `value` once it has stayed unchanged for `delay` milliseconds. Until then, returns the previous value. */
export function useDebouncedValue<Value>(value: Value, delay: number): Value {
  const [debouncedValue, setDebouncedValue] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setDebouncedValue(() => value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return debouncedValue;
}
