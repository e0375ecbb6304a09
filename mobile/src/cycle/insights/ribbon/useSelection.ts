import { useReducedMotion } from '@mirvela/core';
import { useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useSharedValue } from 'react-native-reanimated';
import { RibbonStage } from './RibbonStage';
import { makeSelection, type Shown } from './selection';

/** Asked to bring the panel into view: its lower edge in the window, and whether the way there may be seen. */
export type Reveal = (bottom: number, animated: boolean) => void;

/** Which cycle is open, and all that moves when she opens another. */
export function useSelection(onReveal?: Reveal) {
  const isStill = useReducedMotion();
  const [shown, setShown] = useState<Shown>();
  const flight = useSharedValue(0);
  const explode = useSharedValue(0);
  const reveal = useSharedValue(0);
  const [stage] = useState(() => new RibbonStage(setShown, { flight, explode, reveal }));
  const [select] = useState(() => makeSelection(stage));

  // Before the next step asks whether anything may move.
  useLayoutEffect(() => stage.setStill(isStill), [stage, isStill]);
  // Each thing shown is a step, and the next one waits for it.
  useLayoutEffect(() => stage.settled(), [stage, shown]);

  const start = shown?.start;
  const bringIntoView = useEffectEvent(() => {
    const end = stage.panelEnd();
    if (end !== undefined) onReveal?.(Math.ceil(end), !isStill);
  });
  useEffect(() => {
    if (start) bringIntoView();
  }, [start]);

  return { shown, select, stage };
}
