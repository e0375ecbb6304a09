import { onStepChange, standOnStep } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';

/**
 * Gives each step of a screen an entry of the browser's, so that Back goes a step back and not off the screen. `back`
 * answers whether it goes. Before the screen closes by itself it leaves its steps.
 */
export function useSteps(step: number, back: (to: number) => boolean) {
  const moved = useEffectEvent((to: number) => {
    if (to >= step || !back(to)) standOnStep(step);
  });
  useEffect(() => onStepChange((to) => moved(to)), []);
  useEffect(() => {
    if (step >= 0) standOnStep(step);
  }, [step]);
  return { leaveSteps: async () => standOnStep(0) };
}
