import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { CycleGridAnimator } from './CycleGridAnimator';
import { type CycleSelection, createCycleSelector } from './createCycleSelector';

/** Scrolls the opened panel into view. `bottom` is its lower edge, measured from the top of the window. */
export type ScrollPanelIntoView = (bottom: number, animated: boolean) => void;

export function useCycleSelection(scrollIntoView?: ScrollPanelIntoView) {
  const prefersReducedMotion = useReducedMotion();
  const [selection, setSelection] = useState<CycleSelection>();
  const moveRingProgress = useSharedValue(0);
  const separatePhasesProgress = useSharedValue(0);
  const showPanelProgress = useSharedValue(0);
  const [animator] = useState(
    () =>
      new CycleGridAnimator(setSelection, {
        moveRing: moveRingProgress,
        separatePhases: separatePhasesProgress,
        showPanel: showPanelProgress,
      }),
  );
  const [selectCycle] = useState(() => createCycleSelector(animator));

  // This must be a layout effect, because the animator must know the setting before its next step begins.
  useLayoutEffect(() => animator.setReducedMotion(prefersReducedMotion), [animator, prefersReducedMotion]);
  // The animator waits for this call before it starts the next step.
  useLayoutEffect(() => animator.continueAfterRender(), [animator, selection]);

  const startDate = selection?.startDate;
  const scrollPanelIntoView = useEffectEvent(() => {
    const bottom = animator.getPanelBottom();
    if (bottom !== undefined) scrollIntoView?.(Math.ceil(bottom), !prefersReducedMotion);
  });
  useEffect(() => {
    if (startDate) scrollPanelIntoView();
  }, [startDate]);

  return { selection, selectCycle, animator };
}
