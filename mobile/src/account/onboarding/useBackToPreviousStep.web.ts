import { updateBackHandlers, useIsScreenFocused } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/**
 * The browser's back button returns to the previous question. On the first question, it closes the screen as usual.
 * Adds one back handler for each earlier question. The handlers still work after the user has visited another screen.
 */
export function useBackToPreviousStep(step: number, goBackToStep: (targetStep: number) => void) {
  const isScreenFocused = useIsScreenFocused();
  const getBackHandlers = useEffectEvent(() =>
    Array.from({ length: isScreenFocused() ? step : 0 }, (_, targetStep) => ({
      onBack: () => goBackToStep(targetStep),
      staysActiveBelowNextScreen: () => true,
    })),
  );
  useEffect(() => {
    updateBackHandlers({ getFormStepHandlers: () => getBackHandlers() });
    return () => updateBackHandlers({ getFormStepHandlers: () => [] });
  }, [step]);
}
