import { sessionStorage } from '@mirvela/core';

/**
 * The browser keeps an entry for each step, and no page can take one away. Each therefore notes how many of the app's
 * own lie beneath it, and how many resets came before it: an entry from before the last reset is spent.
 */
type Entry = { id?: string; depth?: number; resets?: number } | null;

const KEY = 'RESETS';
/** Longer than a browser needs for a step. */
const TIMEOUT = 300;

let resets = Number(sessionStorage.getItem(KEY) ?? 0);
/** The depth and id of the open entry. The navigator names its entries, each step of a screen like the screen. */
let depth = 0;
let id: string | undefined;
/** The screen that has steps of its own. Its base is the depth of the first one. */
let steps: { base?: number; moved: (to: number) => void } | undefined;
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
    const timer = setTimeout(arrive, TIMEOUT);
    window.history.go(steps);
  });

/** Runs before anything else touches the history. */
export function trackEntries() {
  // Another page lay between, a bank's for one, and Back has loaded the app anew.
  if (isSpent(entry())) window.history.replaceState(null, '', '/');
  depth = entry()?.depth ?? 0;
  id = entry()?.id;

  const { history } = window;
  for (const [name, added] of [
    ['pushState', 1],
    ['replaceState', 0],
  ] as const) {
    const write = history[name].bind(history);
    history[name] = (state, title, address) => {
      depth += added;
      id = state?.id;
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
        return;
      }
      depth = to?.depth ?? depth;
      if (steps?.base !== undefined && to?.id === id && depth >= steps.base) {
        event.stopImmediatePropagation();
        steps.moved(depth - steps.base);
      }
      id = to?.id;
    },
    true,
  );
}

/** Tells a screen to which of its steps the browser has gone, until the returned function is called. */
export function onStepChange(moved: (to: number) => void) {
  const own = { moved };
  steps = own;
  return () => {
    if (steps === own) steps = undefined;
  };
}

/** Lays entries on the open screen, or goes back over them, until there is one for each step up to the given one. */
export async function standOnStep(step: number) {
  if (!steps) return;
  steps.base ??= depth;
  const missing = step - (depth - steps.base);
  for (let laid = 0; laid < missing; laid += 1)
    window.history.pushState(window.history.state, '', window.location.href);
  if (missing >= 0) return;
  depth += missing;
  await go(missing);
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
