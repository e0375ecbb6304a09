import { startTransition, useEffect, useState } from 'react';

/** More than a phone shows. */
const FIRST = 4;
const STEP = 2;
const PAUSE = 50;

/** How many rows to draw: the first ones stand at once, the others follow little by little, while nothing moves. */
export function useRenderedRowCount(rows: number, isMoving: boolean) {
  const [drawn, setDrawn] = useState(FIRST);
  useEffect(() => {
    if (drawn >= rows || isMoving) return;
    const timer = setTimeout(() => startTransition(() => setDrawn(drawn + STEP)), PAUSE);
    return () => clearTimeout(timer);
  }, [drawn, rows, isMoving]);
  return Math.min(drawn, rows);
}
