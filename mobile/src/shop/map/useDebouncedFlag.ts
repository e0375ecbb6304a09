import { useEffect, useRef, useState } from 'react';

const DELAY_MS = 200;

/** A flag that changes only after a short delay. Used for a spinner, so that it doesn't flash for quick operations. */
export function useDebouncedFlag() {
  const [flag, setFlag] = useState(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);
  const setDebouncedFlag = (newFlag: boolean) => {
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setFlag(newFlag), DELAY_MS);
  };
  return [flag, setDebouncedFlag] as const;
}
