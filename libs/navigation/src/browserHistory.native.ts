import type { BackTarget } from './backTarget';

/** These functions do nothing on phones, which have no browser history. See `browserHistory.web.ts`. */
export function patchBrowserHistory() {}

export const getPendingHistoryMove = (): Promise<void> | undefined => undefined;
export const updateBackTargets = (_getters: Partial<Record<'steps' | 'layers', () => BackTarget[]>>) => {};

export const resetBrowserHistory = (): Promise<void> | undefined => undefined;
