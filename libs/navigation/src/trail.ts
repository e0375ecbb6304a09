/**
 * What the browser's Back does: it undoes the last thing on a screen, be it a sheet, a dialog or a step of several. Where
 * nothing is left to undo it leaves the screen, and on the lowest one the app.
 *
 * Browsers go from entry to entry, and ask no page before they leave one. So each screen has an entry, and above it one
 * for each thing that Back undoes there.
 */
export type Entry = {
  /** The navigator's name for the screen. All of its entries share it. */
  id?: string;
  /** So many things Back undoes from here. */
  covers: number;
};

/** What the browser keeps with an entry: also how many lie beneath it, and how many resets came before. */
export type Mark = Entry & { depth: number; resets: number };

export type Trail = {
  /** From the lowest one, as far as they are known. */
  entries: Entry[];
  /** On which of them the app stands, and on which the browser. It goes to where the app is. */
  app: number;
  browser: number;
  /** Who has sent the browser on its way. */
  way?: 'app' | 'navigator';
  /** No page can take an entry away. Those from before the last reset are spent. */
  resets: number;
};

const NOTHING: Entry = { covers: 0 };
const openEntry = ({ entries, app }: Trail) => entries[app] ?? NOTHING;

/** The browser has come to an entry. Answers who hears of it: what Back undoes, the navigator, or nobody. */
export function arrive(trail: Trail, { depth, resets, id, covers }: Mark) {
  const entries = trail.entries.slice();
  entries[depth] = { id, covers };
  const now = { ...trail, entries, browser: depth };
  // Nobody has pressed Back, or it has led to a spent entry.
  if (trail.way || resets < trail.resets) {
    const isThere = depth === trail.app;
    return {
      trail: { ...now, way: isThere ? undefined : (trail.way ?? 'app') },
      hears: isThere && trail.way === 'navigator' ? 'navigator' : 'nobody',
    } as const;
  }
  const isOnScreen = id === openEntry(trail).id;
  return { trail: { ...now, app: depth }, hears: isOnScreen ? 'covers' : 'navigator' } as const;
}

/** Lays an entry above the app's. One that the browser is about to leave is written over. */
function lay(trail: Trail, entry: Entry): Trail {
  const depth = trail.browser + (trail.browser > trail.app ? 0 : 1);
  return { ...trail, entries: [...trail.entries.slice(0, depth), entry], app: depth, browser: depth };
}

/** The navigator opens a screen. So many things wait beneath it; what has closed for it leaves it its entry. */
export function open(trail: Trail, id: string | undefined, waiting: number) {
  const closed = Math.max(0, openEntry(trail).covers - waiting);
  return lay({ ...trail, app: trail.app - closed }, { id, covers: 0 });
}

/** The navigator writes another screen, or another address, over the open entry. */
export function rename(trail: Trail, id?: string): Trail {
  const entries = trail.entries.slice();
  entries[trail.browser] = { ...NOTHING, ...entries[trail.browser], id };
  return { ...trail, entries };
}

/** The navigator goes some screens back, or forward. */
export function go(trail: Trail, screens: number): Trail {
  const { entries } = trail;
  const way = Math.sign(screens);
  let { app } = trail;
  for (let left = Math.abs(screens); left && entries[app + way]; app += way)
    if (entries[app + way]?.id !== entries[app]?.id) left -= 1;
  return app === trail.app ? trail : { ...trail, app, way: 'navigator' };
}

/**
 * So many things there are now for Back to undo. Browsers pass over all entries of a page that lays one before she has
 * pressed anything: until then a thing has none.
 */
export function cover(trail: Trail, covers: number, isPressed: boolean): Trail {
  const entry = openEntry(trail);
  if (trail.way || covers === entry.covers) return trail;
  if (covers < entry.covers) return { ...trail, app: trail.app - entry.covers + covers, way: 'app' };
  return isPressed ? lay(trail, { ...entry, covers: entry.covers + 1 }) : trail;
}
