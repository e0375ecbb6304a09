export type SheetState = {
  stage: 'gone' | 'open' | 'leaving';
  /** Whether its caller hears of it when it has gone. */
  reports: boolean;
};

export const GONE: SheetState = { stage: 'gone', reports: false };

/** What the operations on a sheet make of it. Those that close one do nothing to one that is closed. */
export function sheetState(last: SheetState, action: 'present' | 'dismiss' | 'close' | 'forceClose' | 'end') {
  if (action === 'present') return last.stage === 'open' ? last : { stage: 'open' as const, reports: false };
  if (last.stage === 'gone') return last;
  if (action === 'end') return { ...last, stage: 'gone' as const };
  const reports = last.stage === 'open' ? action !== 'close' : last.reports;
  return { stage: action === 'forceClose' ? ('gone' as const) : ('leaving' as const), reports };
}
