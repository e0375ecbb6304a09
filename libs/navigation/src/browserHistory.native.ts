import type { BackTarget } from './backTarget';

/** Phones keep no history beside the stack. */
export function patchBrowserHistory() {}

export const getPendingHistoryMove = (): Promise<void> | undefined => undefined;
export const updateBackTargets = (_inFront: Partial<Record<'steps' | 'layers', () => BackTarget[]>>) => {};

export const resetBrowserHistory = (): Promise<void> | undefined => undefined;
