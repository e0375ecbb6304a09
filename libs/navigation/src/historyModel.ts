/**
 * What the browser's Back does: it undoes the last thing on a screen, be it a sheet, a dialog or a step of several. Where
 * nothing is left to undo it leaves the screen, and on the lowest one the app.
 *
 * Browsers go from entry to entry, and ask no page before they leave one. So each screen has an entry, and above it one
 * for each thing that Back undoes there.
 */
export type HistoryEntry = {
  /** The navigator's name for the screen. All of its entries share it. */
  id?: string;
  /** So many things Back undoes from here. */
  covers: number;
};

/** What the browser keeps with an entry: also how many lie beneath it, and how many resets came before. */
export type HistoryEntryState = HistoryEntry & { depth: number; resets: number };

export type HistoryModel = {
  /** From the lowest one, as far as they are known. */
  entries: HistoryEntry[];
  /** On which of them the app stands, and on which the browser. It goes to where the app is. */
  appIndex: number;
  browserIndex: number;
  /** Who has sent the browser on its way. */
  movedBy?: 'app' | 'navigator';
  /** No page can take an entry away. Those from before the last reset are spent. */
  resets: number;
};

const NOTHING: HistoryEntry = { covers: 0 };
const openEntry = ({ entries, appIndex }: HistoryModel) => entries[appIndex] ?? NOTHING;

/** The browser has come to an entry. Answers who hears of it: what Back undoes, the navigator, or nobody. */
export function applyPopState(trail: HistoryModel, { depth, resets, id, covers }: HistoryEntryState) {
  const entries = trail.entries.slice();
  entries[depth] = { id, covers };
  const now = { ...trail, entries, browserIndex: depth };
  // Nobody has pressed Back, or it has led to a spent entry.
  if (trail.movedBy || resets < trail.resets) {
    const isThere = depth === trail.appIndex;
    return {
      trail: { ...now, movedBy: isThere ? undefined : (trail.movedBy ?? 'app') },
      handledBy: isThere && trail.movedBy === 'navigator' ? 'navigator' : 'nobody',
    } as const;
  }
  const isOnScreen = id === openEntry(trail).id;
  return { trail: { ...now, appIndex: depth }, handledBy: isOnScreen ? 'covers' : 'navigator' } as const;
}

/** Lays an entry above the app's. One that the browser is about to leave is written over. */
function lay(trail: HistoryModel, entry: HistoryEntry): HistoryModel {
  const depth = trail.browserIndex + (trail.browserIndex > trail.appIndex ? 0 : 1);
  return {
    ...trail,
    entries: [...trail.entries.slice(0, depth), entry],
    appIndex: depth,
    browserIndex: depth,
  };
}

/** The navigator opens a screen. So many things wait beneath it; what has closed for it leaves it its entry. */
export function openScreen(trail: HistoryModel, id: string | undefined, waiting: number) {
  const closed = Math.max(0, openEntry(trail).covers - waiting);
  return lay({ ...trail, appIndex: trail.appIndex - closed }, { id, covers: 0 });
}

/** The navigator writes another screen, or another address, over the open entry. */
export function replaceScreen(trail: HistoryModel, id?: string): HistoryModel {
  const entries = trail.entries.slice();
  entries[trail.browserIndex] = { ...NOTHING, ...entries[trail.browserIndex], id };
  return { ...trail, entries };
}

/** The navigator goes some screens back, or forward. */
export function moveByScreens(trail: HistoryModel, screens: number): HistoryModel {
  const { entries } = trail;
  const way = Math.sign(screens);
  let { appIndex } = trail;
  for (let left = Math.abs(screens); left && entries[appIndex + way]; appIndex += way)
    if (entries[appIndex + way]?.id !== entries[appIndex]?.id) left -= 1;
  return appIndex === trail.appIndex ? trail : { ...trail, appIndex, movedBy: 'navigator' };
}

/**
 * So many things there are now for Back to undo. Browsers pass over all entries of a page that lays one before she has
 * pressed anything: until then a thing has none.
 */
export function setBackTargetCount(trail: HistoryModel, covers: number, isPressed: boolean): HistoryModel {
  const entry = openEntry(trail);
  if (trail.movedBy || covers === entry.covers) return trail;
  if (covers < entry.covers)
    return { ...trail, appIndex: trail.appIndex - entry.covers + covers, movedBy: 'app' };
  return isPressed ? lay(trail, { ...entry, covers: entry.covers + 1 }) : trail;
}
