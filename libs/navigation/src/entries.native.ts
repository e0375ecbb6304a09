import type { CoveringLayer } from './coveringLayer';

/** Phones keep no history beside the stack. */
export function trackEntries() {}

export const entriesMoving = (): Promise<void> | undefined => undefined;
export const coverEntries = (_inFront: () => CoveringLayer[]) => {};

export const spendEntries = (): Promise<void> | undefined => undefined;

export const onStepChange = (_moved: (to: number) => void) => () => {};
export const standOnStep = async (_step: number) => {};
