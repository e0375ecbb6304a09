import { useEffect, useRef, useState } from 'react';

const DELAY_MS = 200;

/** A flag that changes after a short delay. If it's set back earlier, it never changes: a spinner doesn't flash. */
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
