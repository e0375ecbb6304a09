import { useLayoutEffect, useRef } from 'react';

/**
 * Returns a function that reads the current value. Use it after a request, to check whether the user has changed the
 * value in the meantime.
 */
export function useLatestValueGetter<Value>(value: Value): () => Value {
  const latestValue = useRef(value);
  useLayoutEffect(() => {
    latestValue.current = value;
  });
  return () => latestValue.current;
}
