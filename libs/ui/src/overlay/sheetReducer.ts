export type SheetState = {
  /** `closing` lasts as long as the closing animation. */
  stage: 'closed' | 'open' | 'closing';
  /** Whether to call `onDismiss` when the sheet has closed. */
  shouldCallOnDismiss: boolean;
};

export const CLOSED_SHEET: SheetState = { stage: 'closed', shouldCallOnDismiss: false };

/** Returns the sheet's next state. Actions that close a sheet are ignored if it is already closed. */
export function sheetReducer(
  state: SheetState,
  action: 'present' | 'dismiss' | 'close' | 'forceClose' | 'finishClosing',
) {
  if (action === 'present')
    return state.stage === 'open' ? state : { stage: 'open' as const, shouldCallOnDismiss: false };
  if (state.stage === 'closed') return state;
  if (action === 'finishClosing') return { ...state, stage: 'closed' as const };
  const shouldCallOnDismiss = state.stage === 'open' ? action !== 'close' : state.shouldCallOnDismiss;
  return { stage: action === 'forceClose' ? ('closed' as const) : ('closing' as const), shouldCallOnDismiss };
}
