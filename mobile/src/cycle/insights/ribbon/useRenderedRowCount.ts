import { startTransition, useEffect, useState } from 'react';

/** Phones show fewer rows than this, so the user doesn't see that the other rows are still missing. */
const INITIAL_ROW_COUNT = 4;
const ROWS_PER_STEP = 2;
const STEP_DELAY_MS = 50;

/**
 * Returns how many rows to render now. The number grows in small steps, because rendering a long history at once would
 * delay the page. It doesn't grow during an animation, because the animation would stutter.
 */
export function useRenderedRowCount(rowCount: number, isAnimating: boolean) {
  const [renderedCount, setRenderedCount] = useState(INITIAL_ROW_COUNT);
  useEffect(() => {
    if (renderedCount >= rowCount || isAnimating) return;
    const timer = setTimeout(
      () => startTransition(() => setRenderedCount(renderedCount + ROWS_PER_STEP)),
      STEP_DELAY_MS,
    );
    return () => clearTimeout(timer);
  }, [renderedCount, rowCount, isAnimating]);
  return Math.min(renderedCount, rowCount);
}
