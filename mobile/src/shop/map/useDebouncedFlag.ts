import { useEffect, useRef, useState } from 'react';

const REST = 200;

/** A flag that follows what is written once that has rested: what ends soon never shows. */
export function useDebouncedFlag() {
  const [flag, setFlag] = useState(false);
  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(resting.current), []);
  const write = (next: boolean) => {
    clearTimeout(resting.current);
    resting.current = setTimeout(() => setFlag(next), REST);
  };
  return [flag, write] as const;
}
