import { sessionStorage } from '@mirvela/core';
import type { CoveringLayer } from './coveringLayer';

/**
 * The browser keeps an entry for each step, and no page can take one away. Each therefore notes how many of the app's
 * own lie beneath it, and how many resets came before it: an entry from before the last reset is spent.
 */
type Entry = { id?: string; depth?: number; resets?: number; layers?: number } | null;

const KEY = 'RESETS';
/** Longer than a browser needs for a step, on a busy phone too. */
const TIMEOUT = 1000;
/** For so long another page may need to come. */
const LEAVING = 10_000;

let resets = Number(sessionStorage.getItem(KEY) ?? 0);
/** The depth and id of the open entry. The navigator names its entries, each step of a screen like the screen. */
let depth = 0;
let id: string | undefined;
/** The screen that has steps of its own. Its base is the depth of the first one. */
let steps: { base?: number; moved: (to: number) => void } | undefined;
/** Ends a move of our own. */
let arrive: (() => void) | undefined;
let moving: Promise<void> | undefined;
/** The navigator is on its way to another entry. */
let isLeaving = false;
/** Another site is on its way, a bank's for one. A step of ours would call it off. */
let isUnloading = false;

/** The sheets and modals over the open screen, the topmost last. */
let layersInFront = (): CoveringLayer[] => [];
/**
 * Each of them has an entry of its own above that of the screen, and Back closes it: no browser asks a page before it is
 * left for another one. So many of them lie up to the open entry.
 */
let layers = 0;
let covering: CoveringLayer[] = [];
/** Where the open screen stands, whichever of its entries is open. */
let address = '';
/** The ids of all entries by their depth, as far as they are known. */
const ids: (string | undefined)[] = [];
/** Browsers pass over all entries of a page that lays one before she has pressed anything, and so again after each Back. */
let isPressed = false;

const { history } = window;
// Not every browser has it.
const navigation = window.navigation as Navigation | undefined;
const push = history.pushState.bind(history);
const replace = history.replaceState.bind(history);
const plainGo = history.go.bind(history);

/** Goes some of the page's own steps. The plain way counts those in its frames, too, and twice as many when asked twice. */
function traverse(steps: number) {
  const to = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + steps];
  if (!navigation || !to) return plainGo(steps);
  const { committed, finished } = navigation.traverseTo(to.key);
  // The same `popstate` tells of both ways, and a timer of their failure.
  for (const end of [committed, finished]) end?.catch(() => {});
}

const entry = () => history.state as Entry;
const isSpent = (of: Entry) => (of?.resets ?? resets) < resets;

/** Goes some steps and resolves when the browser has. None of it reaches the navigator. */
function go(steps: number) {
  moving = new Promise((resolve) => {
    arrive = () => {
      arrive = undefined;
      moving = undefined;
      clearTimeout(timer);
      resolve();
      matchSoon();
    };
    const timer = setTimeout(arrive, TIMEOUT);
    traverse(steps);
  });
  return moving;
}

/** The browser's way to an entry of our own choice. Answers nothing when it isn't on one. */
export const entriesMoving = () => moving;

/** Goes on to another entry of the open screen, which has perhaps changed its address since. */
function stayAt(to: Entry) {
  depth = to?.depth ?? 0;
  layers = to?.layers ?? 0;
  if (window.location.href !== address) replace(to, '', address);
}

/** Lays an entry for each layer that has none. */
function layEntries() {
  if (moving || isLeaving) return;
  covering = layersInFront();
  while (isPressed && layers < covering.length) {
    layers += 1;
    depth += 1;
    ids.splice(depth, ids.length, id);
    push({ ...entry(), depth, layers }, '', address);
  }
}

/** Goes back over entries whose layer has closed. */
async function matchEntries() {
  if (moving || isLeaving || isUnloading) return;
  // Pages in frames have steps of their own among these.
  for (let tries = 0; tries < 10 && layers > layersInFront().length; tries += 1) {
    await go(layersInFront().length - layers);
    // The navigator has opened a screen meanwhile, and the browser has gone back from it.
    const onward = layers ? 0 : depth - (entry()?.depth ?? 0);
    if (onward) await go(onward);
    else stayAt(entry());
  }
  layEntries();
}

let matching: ReturnType<typeof setTimeout> | undefined;
/** The navigator comes first: a press may both close a sheet and open a screen. */
function matchSoon() {
  clearTimeout(matching);
  matching = setTimeout(matchEntries);
}

/** Tells that a sheet or modal has opened or closed, and how to learn which lie over the open screen. */
export function coverEntries(inFront: typeof layersInFront) {
  layersInFront = inFront;
  layEntries();
  matchSoon();
}

/** The navigator counts screens, and a screen may have several entries: they share its id. */
function entriesOver(screens: number) {
  const way = Math.sign(screens);
  let to = depth;
  for (let left = Math.abs(screens); left && to + way in ids; to += way)
    if (ids[to + way] !== ids[to]) left -= 1;
  return to - depth;
}

/** Runs before anything else touches the history. */
export function trackEntries() {
  // Another page lay between, a bank's for one, and Back has loaded the app anew.
  if (isSpent(entry())) window.history.replaceState(null, '', '/');
  depth = entry()?.depth ?? 0;
  layers = entry()?.layers ?? 0;
  id = entry()?.id;
  ids[depth] = id;
  address = window.location.href;
  // She has loaded the page anew with a sheet open.
  matchSoon();

  history.pushState = (state, title, to) => {
    // The layer that leads to another screen and closes leaves it its entry.
    const isFree = layers > 0 && !covering.some(({ waits }) => waits());
    if (!isFree) depth += 1;
    layers = 0;
    id = state?.id;
    ids.splice(depth, ids.length, id);
    (isFree ? replace : push)({ ...state, depth, resets, layers }, title, to);
    address = window.location.href;
    matchSoon();
  };
  history.replaceState = (state, title, to) => {
    id = state?.id;
    ids[depth] = id;
    replace({ ...state, depth, resets, layers }, title, to);
    address = window.location.href;
    matchSoon();
  };
  history.go = (screens = 0) => {
    if (moving) return void moving.then(() => history.go(screens));
    isLeaving = true;
    traverse(entriesOver(screens) || screens);
  };
  navigation?.addEventListener('navigate', ({ destination }) => {
    if (destination.sameDocument) return;
    isUnloading = true;
    setTimeout(() => {
      isUnloading = false;
      matchSoon();
    }, LEAVING);
  });
  const press = () => {
    if (!isPressed) matchSoon();
    isPressed = true;
  };
  for (const name of ['pointerup', 'click', 'keydown']) window.addEventListener(name, press, true);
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
      if (!isLeaving) isPressed = false;
      isLeaving = false;
      matchSoon();
      if (to?.id === id && (to?.depth ?? 0) - (to?.layers ?? 0) === depth - layers) {
        event.stopImmediatePropagation();
        stayAt(to);
        for (const layer of layersInFront().slice(layers).reverse()) layer.back();
        return;
      }
      depth = to?.depth ?? depth;
      layers = to?.layers ?? 0;
      address = window.location.href;
      if (steps?.base !== undefined && to?.id === id && depth >= steps.base) {
        event.stopImmediatePropagation();
        steps.moved(depth - steps.base);
      }
      id = to?.id;
      ids[depth] = id;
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
  if (moving) await moving;
  steps.base ??= depth - layers;
  const missing = step - (depth - layers - steps.base);
  for (let laid = 0; laid < missing; laid += 1)
    window.history.pushState(window.history.state, '', window.location.href);
  if (missing >= 0) return;
  const way = missing - layers;
  depth += way;
  layers = 0;
  await go(way);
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
    layers = 0;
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
