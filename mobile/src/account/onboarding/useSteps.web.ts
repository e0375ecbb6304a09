import { coverEntries, useInFront } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/** Lets the browser's Back go a step back, and only from the first one off the screen. */
export function useSteps(step: number, back: (to: number) => void) {
  const isInFront = useInFront();
  const steps = useEffectEvent(() =>
    Array.from({ length: isInFront() ? step : 0 }, (_, to) => ({ back: () => back(to), waits: () => true })),
  );
  useEffect(() => {
    coverEntries({ steps: () => steps() });
    return () => coverEntries({ steps: () => [] });
  }, [step]);
}
