import { useEffect, useState } from 'react';

/** Follows a value once it has stayed the same for `delay`: what lasts less never shows. */
export function useSettled<Value>(value: Value, delay: number): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const settling = setTimeout(() => setSettled(() => value), delay);
    return () => clearTimeout(settling);
  }, [value, delay]);
  return settled;
}
