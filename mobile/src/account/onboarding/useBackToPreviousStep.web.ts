import { updateBackTargets, useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/**
 * The browser's back button returns to the previous question. On the first question, it closes the screen as usual.
 * There is one back target for each earlier question.
 */
export function useBackToPreviousStep(step: number, goBackToStep: (targetStep: number) => void) {
  const isScreenFocused = useIsScreenFocused();
  const getBackTargets = useEffectEvent(() =>
    Array.from({ length: isScreenFocused() ? step : 0 }, (_, targetStep) => ({
      onBack: () => goBackToStep(targetStep),
      staysOpenBelowNextScreen: () => true,
    })),
  );
  useEffect(() => {
    updateBackTargets({ steps: () => getBackTargets() });
    return () => updateBackTargets({ steps: () => [] });
  }, [step]);
}
