import type { BackHandler } from './backHandler';

/** These functions do nothing on phones, which have no browser history. See `browserHistory.web.ts`. */
export function patchBrowserHistory() {}

export const getPendingHistoryMove = (): Promise<void> | undefined => undefined;
export const updateBackHandlers = (
  _getters: Partial<Record<'getFormStepHandlers' | 'getOverlayHandlers', () => BackHandler[]>>,
) => {};

export const resetBrowserHistory = (): Promise<void> | undefined => undefined;
