import { updateBackHandlers, useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/**
 * The browser's back button returns to the previous question. On the first question, it closes the screen as usual.
 * There is one back handler for each earlier question. If the user opens another screen and returns, they still work.
 */
export function useBackToPreviousStep(step: number, goBackToStep: (targetStep: number) => void) {
  const isScreenFocused = useIsScreenFocused();
  const getBackHandlers = useEffectEvent(() =>
    Array.from({ length: isScreenFocused() ? step : 0 }, (_, targetStep) => ({
      onBack: () => goBackToStep(targetStep),
      staysOpenBelowNextScreen: () => true,
    })),
  );
  useEffect(() => {
    updateBackHandlers({ steps: () => getBackHandlers() });
    return () => updateBackHandlers({ steps: () => [] });
  }, [step]);
}
