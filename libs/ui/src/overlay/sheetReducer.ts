export type SheetState = {
  stage: 'gone' | 'open' | 'leaving';
  /** Whether its caller hears of it when it has gone. */
  reportsDismiss: boolean;
};

export const CLOSED: SheetState = { stage: 'gone', reportsDismiss: false };

/** What the operations on a sheet make of it. Those that close one do nothing to one that is closed. */
export function sheetReducer(
  last: SheetState,
  action: 'present' | 'dismiss' | 'close' | 'forceClose' | 'end',
) {
  if (action === 'present')
    return last.stage === 'open' ? last : { stage: 'open' as const, reportsDismiss: false };
  if (last.stage === 'gone') return last;
  if (action === 'end') return { ...last, stage: 'gone' as const };
  const reportsDismiss = last.stage === 'open' ? action !== 'close' : last.reportsDismiss;
  return { stage: action === 'forceClose' ? ('gone' as const) : ('leaving' as const), reportsDismiss };
}
