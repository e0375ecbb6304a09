import { updateBackTargets, useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/** Lets the browser's Back go a step back, and only from the first one off the screen. */
export function useBackToPreviousStep(step: number, back: (to: number) => void) {
  const isInFront = useIsScreenFocused();
  const steps = useEffectEvent(() =>
    Array.from({ length: isInFront() ? step : 0 }, (_, to) => ({
      onBack: () => back(to),
      staysOpenBelowNextScreen: () => true,
    })),
  );
  useEffect(() => {
    updateBackTargets({ steps: () => steps() });
    return () => updateBackTargets({ steps: () => [] });
  }, [step]);
}
