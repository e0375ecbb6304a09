import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { createCycleSelector, type OpenCycle } from './createCycleSelector';
import { RibbonAnimator } from './RibbonAnimator';

/** Asked to bring the panel into view: its lower edge in the window, and whether the way there may be seen. */
export type RevealHandler = (bottom: number, animated: boolean) => void;

/** Which cycle is open, and all that moves when she opens another. */
export function useCycleSelection(onReveal?: RevealHandler) {
  const isStill = useReducedMotion();
  const [shown, setShown] = useState<OpenCycle>();
  const flight = useSharedValue(0);
  const explode = useSharedValue(0);
  const reveal = useSharedValue(0);
  const [animator] = useState(() => new RibbonAnimator(setShown, { flight, explode, reveal }));
  const [select] = useState(() => createCycleSelector(animator));

  // Before the next step asks whether anything may move.
  useLayoutEffect(() => animator.setReducedMotion(isStill), [animator, isStill]);
  // Each thing shown is a step, and the next one waits for it.
  useLayoutEffect(() => animator.notifyRendered(), [animator, shown]);

  const start = shown?.start;
  const bringIntoView = useEffectEvent(() => {
    const end = animator.getPanelBottom();
    if (end !== undefined) onReveal?.(Math.ceil(end), !isStill);
  });
  useEffect(() => {
    if (start) bringIntoView();
  }, [start]);

  return { shown, select, animator };
}
