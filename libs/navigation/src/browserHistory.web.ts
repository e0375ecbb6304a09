import { isWebUrl, sessionStorage } from '@mirvela/core';
import type { BackTarget } from './backTarget';
import {
  applyPopState,
  type HistoryEntryState,
  type HistoryModel,
  moveByScreens,
  openScreen,
  replaceScreen,
  setBackTargetCount,
} from './historyModel';

const KEY = 'RESETS';
/** Longer than a browser needs for a step, on a busy phone too. */
const TIMEOUT = 1000;
/** For so long another page may need to come. */
const LEAVING = 10_000;

let trail: HistoryModel = {
  entries: [],
  appIndex: 0,
  browserIndex: 0,
  resets: Number(sessionStorage.getItem(KEY) ?? 0),
};
/** Where the open screen stands, whichever of its entries is open. */
let address = '';
/** How to learn what Back undoes on the open screen, the first to be undone at the end. */
const inFront = { steps: (): BackTarget[] => [], layers: (): BackTarget[] => [] };
const undoable = () => [...inFront.steps(), ...inFront.layers()];
/** Those of them that have an entry. */
let covers: BackTarget[] = [];
/** She has pressed something since she came to the open entry. */
let isPressed = false;
/** Another site is on its way, a bank's for one. A step of ours would call it off. */
let isUnloading = false;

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

let timer: ReturnType<typeof setTimeout> | undefined;
const waiting: (() => void)[] = [];
const arrival = () => new Promise<void>((arrived) => waiting.push(arrived));

/** Has the browser go to where the app stands, and ends its way there. */
function send(tries = 10) {
  clearTimeout(timer);
  if (trail.appIndex !== trail.browserIndex && tries) {
    traverse(trail.appIndex - trail.browserIndex);
    // Pages in frames have steps of their own among these.
    timer = setTimeout(() => send(tries - 1), TIMEOUT);
    return;
  }
  trail = { ...trail, movedBy: undefined };
  for (const arrived of waiting.splice(0)) arrived();
  settleSoon();
}

/** Has the browser do what has become of the trail: lay an entry, write over one, or go to another. */
function follow(next: HistoryModel, state = history.state, to?: string | URL | null) {
  const { entries, browserIndex, movedBy } = trail;
  trail = next;
  if (next.entries !== entries) {
    const mark: HistoryEntryState = {
      ...next.entries[next.browserIndex],
      depth: next.browserIndex,
      resets: next.resets,
    };
    (next.browserIndex > browserIndex ? push : replace)({ ...state, ...mark }, '', to);
    address = window.location.href;
  }
  if (next.movedBy && !movedBy) send();
}

/** Lays an entry for what has come, and goes back from that of what has gone. */
function settle(goesBack = !isUnloading) {
  const now = undoable();
  if (now.length === trail.entries[trail.appIndex]?.covers) covers = now;
  const next = setBackTargetCount(trail, now.length, isPressed);
  if (next === trail || (next.movedBy && !goesBack)) return;
  follow(next);
  settle(goesBack);
}

let settling: ReturnType<typeof setTimeout> | undefined;
/** The navigator comes first: a press may both close a sheet and open a screen. */
function settleSoon() {
  clearTimeout(settling);
  settling = setTimeout(() => settle());
}

/** Tells that something has come that Back undoes, or has gone, and how to learn what there is on the open screen. */
export function updateBackTargets(given: Partial<typeof inFront>) {
  Object.assign(inFront, given);
  settle(false);
  settleSoon();
}

function onPopState(event: PopStateEvent) {
  const mark = event.state as Partial<HistoryEntryState> | null;
  // The app hasn't laid this one.
  if (mark?.depth === undefined) return;
  if (!trail.movedBy) isPressed = false;
  const arrival = applyPopState(trail, mark as HistoryEntryState);
  trail = arrival.trail;
  if (arrival.handledBy !== 'navigator') event.stopImmediatePropagation();
  if (trail.movedBy) return send();
  // The screen has perhaps changed its address since it left this entry.
  if (arrival.handledBy === 'navigator') address = window.location.href;
  else if (window.location.href !== address) replace(history.state, '', address);
  if (arrival.handledBy === 'covers')
    for (const { onBack } of undoable().slice(trail.entries[trail.appIndex]?.covers).reverse()) onBack();
  send();
}

/** Runs before anything else touches the history. */
export function patchBrowserHistory() {
  // Another page lay between, a bank's for one, and Back has loaded the app anew.
  if (history.state?.resets < trail.resets) replace(null, '', '/');
  trail = applyPopState(trail, { covers: 0, depth: 0, resets: trail.resets, ...history.state }).trail;
  address = window.location.href;
  // She has loaded the page anew with a sheet open.
  settleSoon();

  history.pushState = (state, _, to) =>
    follow(
      openScreen(
        trail,
        state?.id,
        covers.filter(({ staysOpenBelowNextScreen }) => staysOpenBelowNextScreen()).length,
      ),
      state,
      to,
    );
  history.replaceState = (state, _, to) => follow(replaceScreen(trail, state?.id), state, to);
  history.go = (screens = 0) => follow(moveByScreens(trail, screens));
  // From now on each entry has its mark.
  history.replaceState(history.state, '');
  window.addEventListener('popstate', onPopState, true);

  let leaving: ReturnType<typeof setTimeout> | undefined;
  const stay = () => {
    clearTimeout(leaving);
    isUnloading = false;
    settleSoon();
  };
  navigation?.addEventListener('navigate', ({ destination, downloadRequest }) => {
    // Neither a download nor a call takes her off the page. Older browsers don't say what is a download.
    if (destination.sameDocument || typeof downloadRequest === 'string' || !isWebUrl(destination.url)) return;
    isUnloading = true;
    clearTimeout(leaving);
    leaving = setTimeout(stay, LEAVING);
  });
  // Back has brought the page out of the browser's memory.
  window.addEventListener('pageshow', ({ persisted }) => persisted && stay());
  const press = () => {
    if (!isPressed) settleSoon();
    isPressed = true;
  };
  for (const name of ['pointerup', 'click', 'keydown']) window.addEventListener(name, press, true);
}

/**
 * The browser's way forward to the app's entry, if it is on one: a screen that opened meanwhile would take the place of
 * the one there.
 */
export const getPendingHistoryMove = () => (trail.browserIndex < trail.appIndex ? arrival() : undefined);

/**
 * Spends all entries and stands on the lowest one then, so that Back leaves the app. Answers nothing when it is done at
 * once.
 */
export function resetBrowserHistory(): Promise<void> | undefined {
  const end = () => {
    trail = { entries: [], appIndex: 0, browserIndex: 0, resets: trail.resets + 1 };
    sessionStorage.setItem(KEY, String(trail.resets));
    // The navigator knows its entries by what stands here, and begins anew without it.
    history.replaceState(null, '', window.location.href);
  };
  if (!trail.browserIndex && !trail.movedBy) return void end();
  follow({ ...trail, appIndex: 0, movedBy: trail.movedBy ?? 'app' });
  return arrival().then(end);
}
