import { useEffect, useState } from 'react';

/** Debounces a value: what lasts less than `delay` never shows. */
export function useDebounced<Value>(value: Value, delay: number): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const settling = setTimeout(() => setSettled(() => value), delay);
    return () => clearTimeout(settling);
  }, [value, delay]);
  return settled;
}
