import { useLayoutEffect, useRef } from 'react';

/** Tells a late answer what she sees by now: what was sent may be another thing. */
export function useLatest<Value>(value: Value): () => Value {
  const now = useRef(value);
  useLayoutEffect(() => {
    now.current = value;
  });
  return () => now.current;
}
