export type SheetState = {
  /** `closing` lasts as long as the closing animation. */
  stage: 'closed' | 'open' | 'closing';
  /** Whether to call `onDismiss` when the sheet has closed. */
  callsOnDismiss: boolean;
};

export const CLOSED_SHEET: SheetState = { stage: 'closed', callsOnDismiss: false };

/** Returns the sheet's next state. Actions that close a sheet are ignored if it is already closed. */
export function sheetReducer(
  state: SheetState,
  action: 'present' | 'dismiss' | 'close' | 'forceClose' | 'finishClosing',
) {
  if (action === 'present')
    return state.stage === 'open' ? state : { stage: 'open' as const, callsOnDismiss: false };
  if (state.stage === 'closed') return state;
  if (action === 'finishClosing') return { ...state, stage: 'closed' as const };
  const callsOnDismiss = state.stage === 'open' ? action !== 'close' : state.callsOnDismiss;
  return { stage: action === 'forceClose' ? ('closed' as const) : ('closing' as const), callsOnDismiss };
}
