import type { CoveringLayer } from './coveringLayer';

/** Phones keep no history beside the stack. */
export function trackEntries() {}

export const entriesMoving = (): Promise<void> | undefined => undefined;
export const coverEntries = (_inFront: Partial<Record<'steps' | 'layers', () => CoveringLayer[]>>) => {};

export const spendEntries = (): Promise<void> | undefined => undefined;
