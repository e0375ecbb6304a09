import { sessionStorage } from '@mirvela/core';

/**
 * The browser keeps an entry for each step, and no page can take one away. Each therefore notes how many of the app's
 * own lie beneath it, and how many resets came before it: an entry from before the last reset is spent.
 */
type Entry = { depth?: number; resets?: number } | null;

const KEY = 'RESETS';
/** Longer than a browser needs for a step. */
const PATIENCE = 300;

let resets = Number(sessionStorage.getItem(KEY) ?? 0);
/** That of the entry which is open. */
let depth = 0;
/** Ends a move of our own. */
let arrive: (() => void) | undefined;

const entry = () => window.history.state as Entry;
const isSpent = (of: Entry) => (of?.resets ?? resets) < resets;

/** Goes some steps and resolves when the browser has. None of it reaches the navigator. */
const go = (steps: number) =>
  new Promise<void>((resolve) => {
    arrive = () => {
      arrive = undefined;
      clearTimeout(timer);
      resolve();
    };
    const timer = setTimeout(arrive, PATIENCE);
    window.history.go(steps);
  });

/** Runs before anything else touches the history. */
export function followEntries() {
  // Another page lay between, a bank's for one, and Back has loaded the app anew.
  if (isSpent(entry())) window.history.replaceState(null, '', '/');
  depth = entry()?.depth ?? 0;

  const { history } = window;
  for (const [name, steps] of [
    ['pushState', 1],
    ['replaceState', 0],
  ] as const) {
    const write = history[name].bind(history);
    history[name] = (state, title, address) => {
      depth += steps;
      write({ ...state, depth, resets }, title, address);
    };
  }
  window.addEventListener(
    'popstate',
    (event) => {
      const to = event.state as Entry;
      if (arrive || isSpent(to)) {
        event.stopImmediatePropagation();
        if (arrive) arrive();
        else go(depth - (to?.depth ?? 0));
      } else depth = to?.depth ?? depth;
    },
    true,
  );
}

/**
 * Spends all entries and stands on the lowest one then, so that Back leaves the app. Answers nothing when it is done at
 * once.
 */
export function spendEntries(): Promise<void> | undefined {
  const end = () => {
    resets += 1;
    sessionStorage.setItem(KEY, String(resets));
    depth = 0;
    // The navigator knows its entries by what stands here, and begins anew without it.
    window.history.replaceState(null, '', window.location.href);
  };
  const descend = async () => {
    // Pages in frames have steps of their own among these.
    for (let tries = 0; tries < 10 && entry()?.depth; tries += 1) await go(-(entry()?.depth ?? 0));
    end();
  };
  if (entry()?.depth) return descend();
  end();
  return undefined;
}
