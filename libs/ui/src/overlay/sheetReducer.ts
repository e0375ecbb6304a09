export type SheetState = {
  /** `closing` lasts as long as the closing animation. */
  stage: 'closed' | 'open' | 'closing';
  /** Whether to call `onDismiss` when the sheet has closed. */
  shouldCallOnDismiss: boolean;
};

export const CLOSED_SHEET: SheetState = { stage: 'closed', shouldCallOnDismiss: false };

/** `closeWithoutOnDismiss` doesn't call `onDismiss`. The two `dismiss` actions do. */
type SheetAction = 'open' | 'dismiss' | 'dismissWithoutAnimation' | 'closeWithoutOnDismiss' | 'finishClosing';

/** Returns the sheet's next state. Actions that close a sheet are ignored if it is already closed. */
export function sheetReducer(state: SheetState, action: SheetAction) {
  if (action === 'open')
    return state.stage === 'open' ? state : { stage: 'open' as const, shouldCallOnDismiss: false };
  if (state.stage === 'closed') return state;
  if (action === 'finishClosing') return { ...state, stage: 'closed' as const };
  const shouldCallOnDismiss =
    state.stage === 'open' ? action !== 'closeWithoutOnDismiss' : state.shouldCallOnDismiss;
  return {
    stage: action === 'dismissWithoutAnimation' ? ('closed' as const) : ('closing' as const),
    shouldCallOnDismiss,
  };
}
