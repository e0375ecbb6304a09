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

const RESET_COUNT_KEY = 'RESETS';
/** If a history move causes no `popstate` event within this time, it is tried again. */
const MOVE_TIMEOUT_MS = 1000;
/** If this page is still open after this time, the navigation to another site is considered cancelled. */
const UNLOAD_TIMEOUT_MS = 10_000;

let historyModel: HistoryModel = {
  entries: [],
  appIndex: 0,
  browserIndex: 0,
  resetCount: Number(sessionStorage.getItem(RESET_COUNT_KEY) ?? 0),
};
/** The URL of the focused screen. All history entries of this screen share it. */
let screenUrl = '';
/**
 * Functions that return what Back closes or undoes on the focused screen. `steps` are those of a form with several
 * steps, `layers` are open sheets and dialogs. Back starts with the last item.
 */
const backTargetGetters = { steps: (): BackTarget[] => [], layers: (): BackTarget[] => [] };
const getBackTargets = () => [...backTargetGetters.steps(), ...backTargetGetters.layers()];
/** The back targets that already have a history entry. */
let targetsWithEntry: BackTarget[] = [];
/** Whether the user has clicked or pressed a key since the browser moved to the current history entry. */
let hasUserInteracted = false;
/** True while the browser loads another site, such as a bank's. A history move would cancel that navigation. */
let isUnloading = false;

const { history } = window;
// Older browsers don't have the Navigation API.
const navigation = window.navigation as Navigation | undefined;
const originalPushState = history.pushState.bind(history);
const originalReplaceState = history.replaceState.bind(history);
const originalGo = history.go.bind(history);

/**
 * Moves the browser by `entryDelta` entries of this page. `history.go` is only the fallback: it also counts entries of
 * iframes, and a repeated call moves twice as far.
 */
function moveBrowser(entryDelta: number) {
  const targetEntry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + entryDelta];
  if (!navigation || !targetEntry) return originalGo(entryDelta);
  const { committed, finished } = navigation.traverseTo(targetEntry.key);
  // Ignore rejections: `syncBrowser` tries again when no `popstate` event follows.
  for (const promise of [committed, finished]) promise?.catch(() => {});
}

let retryTimer: ReturnType<typeof setTimeout> | undefined;
const syncListeners: (() => void)[] = [];
const waitForBrowser = () => new Promise<void>((resolve) => syncListeners.push(resolve));

/** Moves the browser to the app's history entry. Then resolves the promises of `waitForBrowser`. */
function syncBrowser(remainingAttempts = 10) {
  clearTimeout(retryTimer);
  if (historyModel.appIndex !== historyModel.browserIndex && remainingAttempts) {
    moveBrowser(historyModel.appIndex - historyModel.browserIndex);
    // `history.go` may stop at an entry of an iframe, which causes no `popstate` event on this page.
    retryTimer = setTimeout(() => syncBrowser(remainingAttempts - 1), MOVE_TIMEOUT_MS);
    return;
  }
  historyModel = { ...historyModel, movedBy: undefined };
  for (const resolve of syncListeners.splice(0)) resolve();
  scheduleBackTargetSync();
}

/** Stores the next model and updates the browser: pushes an entry, replaces the current one, or starts a move. */
function applyModel(nextModel: HistoryModel, state = history.state, url?: string | URL | null) {
  const { entries, browserIndex, movedBy } = historyModel;
  historyModel = nextModel;
  if (nextModel.entries !== entries) {
    const entry = nextModel.entries[nextModel.browserIndex];
    const entryState: HistoryEntryState = {
      id: entry?.id,
      covers: entry?.backTargetCount ?? 0,
      depth: nextModel.browserIndex,
      resets: nextModel.resetCount,
    };
    const writeEntry = nextModel.browserIndex > browserIndex ? originalPushState : originalReplaceState;
    writeEntry({ ...state, ...entryState }, '', url);
    screenUrl = window.location.href;
  }
  if (nextModel.movedBy && !movedBy) syncBrowser();
}

/** Adds history entries for new back targets, and goes back from the entries of closed ones. */
function syncBackTargets(canGoBack = !isUnloading) {
  const backTargets = getBackTargets();
  if (backTargets.length === historyModel.entries[historyModel.appIndex]?.backTargetCount)
    targetsWithEntry = backTargets;
  const nextModel = setBackTargetCount(historyModel, backTargets.length, hasUserInteracted);
  if (nextModel === historyModel || (nextModel.movedBy && !canGoBack)) return;
  applyModel(nextModel);
  syncBackTargets(canGoBack);
}

let backTargetTimer: ReturnType<typeof setTimeout> | undefined;
/** Waits until React Navigation has updated the history, because one press can close a sheet and open a screen. */
function scheduleBackTargetSync() {
  clearTimeout(backTargetTimer);
  backTargetTimer = setTimeout(() => syncBackTargets());
}

/** Call this when a sheet, dialog or step opens or closes. Each getter returns those of the focused screen. */
export function updateBackTargets(getters: Partial<typeof backTargetGetters>) {
  Object.assign(backTargetGetters, getters);
  syncBackTargets(false);
  scheduleBackTargetSync();
}

function onPopState(event: PopStateEvent) {
  const entryState = event.state as Partial<HistoryEntryState> | null;
  // Ignore entries that this module didn't create, such as those of links to "#…".
  if (entryState?.depth === undefined) return;
  if (!historyModel.movedBy) hasUserInteracted = false;
  const result = applyPopState(historyModel, entryState as HistoryEntryState);
  historyModel = result.model;
  if (result.handledBy !== 'reactNavigation') event.stopImmediatePropagation();
  if (historyModel.movedBy) return syncBrowser();
  // The screen's URL may have changed since this entry was written: update the entry.
  if (result.handledBy === 'reactNavigation') screenUrl = window.location.href;
  else if (window.location.href !== screenUrl) originalReplaceState(history.state, '', screenUrl);
  if (result.handledBy === 'backTargets') {
    const closedTargets = getBackTargets().slice(
      historyModel.entries[historyModel.appIndex]?.backTargetCount,
    );
    for (const { onBack } of closedTargets.reverse()) onBack();
  }
  syncBrowser();
}

/** Replaces `history.pushState`, `replaceState` and `go`. Call it before React Navigation uses them. */
export function patchBrowserHistory() {
  // Back from another site can load an entry from before the last reset. Open the start page instead.
  if (history.state?.resets < historyModel.resetCount) originalReplaceState(null, '', '/');
  const entryState = { covers: 0, depth: 0, resets: historyModel.resetCount, ...history.state };
  historyModel = applyPopState(historyModel, entryState).model;
  screenUrl = window.location.href;
  // After a reload, the current entry may belong to a sheet that is no longer open.
  scheduleBackTargetSync();

  history.pushState = (state, _, url) => {
    const openTargets = targetsWithEntry.filter(({ staysOpenBelowNextScreen }) => staysOpenBelowNextScreen());
    applyModel(openScreen(historyModel, state?.id, openTargets.length), state, url);
  };
  history.replaceState = (state, _, url) => applyModel(replaceScreen(historyModel, state?.id), state, url);
  history.go = (screenDelta = 0) => applyModel(moveByScreens(historyModel, screenDelta));
  // Write our own fields into the state of the first entry, too.
  history.replaceState(history.state, '');
  window.addEventListener('popstate', onPopState, true);

  let unloadTimer: ReturnType<typeof setTimeout> | undefined;
  const cancelUnloading = () => {
    clearTimeout(unloadTimer);
    isUnloading = false;
    scheduleBackTargetSync();
  };
  navigation?.addEventListener('navigate', ({ destination, downloadRequest }) => {
    // Downloads and links such as "tel:" keep this page open. Older browsers don't support `downloadRequest`: there,
    // a download counts as leaving the page until the timeout.
    if (destination.sameDocument || typeof downloadRequest === 'string' || !isWebUrl(destination.url)) return;
    isUnloading = true;
    clearTimeout(unloadTimer);
    unloadTimer = setTimeout(cancelUnloading, UNLOAD_TIMEOUT_MS);
  });
  // `persisted` means that Back has restored this page from the browser's back/forward cache.
  window.addEventListener('pageshow', ({ persisted }) => persisted && cancelUnloading());
  const onUserInteraction = () => {
    if (!hasUserInteracted) scheduleBackTargetSync();
    hasUserInteracted = true;
  };
  for (const eventName of ['pointerup', 'click', 'keydown'])
    window.addEventListener(eventName, onUserInteraction, true);
}

/**
 * Returns a promise while the browser still has to move forward to the app's history entry. Wait for it before you
 * open a screen: otherwise the new screen replaces that entry.
 */
export const getPendingHistoryMove = () =>
  historyModel.browserIndex < historyModel.appIndex ? waitForBrowser() : undefined;

/**
 * Makes all existing history entries invalid and moves to the lowest one, so that Back leaves the app. Returns
 * undefined if no move is needed.
 */
export function resetBrowserHistory(): Promise<void> | undefined {
  const finishReset = () => {
    historyModel = { entries: [], appIndex: 0, browserIndex: 0, resetCount: historyModel.resetCount + 1 };
    sessionStorage.setItem(RESET_COUNT_KEY, String(historyModel.resetCount));
    // React Navigation finds its stored screens by the entry's state. Without a state it starts a new history.
    history.replaceState(null, '', window.location.href);
  };
  if (!historyModel.browserIndex && !historyModel.movedBy) return void finishReset();
  applyModel({ ...historyModel, appIndex: 0, movedBy: historyModel.movedBy ?? 'app' });
  return waitForBrowser().then(finishReset);
}
