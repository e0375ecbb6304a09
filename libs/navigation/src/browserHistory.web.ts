import { isWebUrl, sessionStorage } from '@mirvela/core';
import type { BackHandler } from './backHandler';
import {
  applyPopState,
  createEntryState,
  type HistoryEntryState,
  type HistoryModel,
  moveByScreens,
  openScreen,
  replaceScreen,
  setBackHandlerCount,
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
 * Functions that return the back handlers of the focused screen. `steps` are those of a form with several steps,
 * `layers` are those of open sheets and dialogs. Back calls the last one first.
 */
const backHandlerGetters = { steps: (): BackHandler[] => [], layers: (): BackHandler[] => [] };
const getBackHandlers = () => [...backHandlerGetters.steps(), ...backHandlerGetters.layers()];
/** The open sheets, dialogs and form steps that already have a history entry. */
let handlersWithEntry: BackHandler[] = [];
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
  historyModel = { ...historyModel, moveStartedBy: undefined };
  for (const resolve of syncListeners.splice(0)) resolve();
  scheduleBackHandlerSync();
}

/** Stores the next model and updates the browser: pushes an entry, replaces the current one, or starts a move. */
function applyModel(nextModel: HistoryModel, state = history.state, url?: string | URL | null) {
  const { entries, browserIndex, moveStartedBy } = historyModel;
  historyModel = nextModel;
  if (nextModel.entries !== entries) {
    const writeEntry = nextModel.browserIndex > browserIndex ? originalPushState : originalReplaceState;
    writeEntry({ ...state, ...createEntryState(nextModel) }, '', url);
    screenUrl = window.location.href;
  }
  if (nextModel.moveStartedBy && !moveStartedBy) syncBrowser();
}

/** Adds history entries for newly opened sheets, dialogs and steps, and goes back from the entries of closed ones. */
function syncBackHandlers(canGoBack = !isUnloading) {
  const backHandlers = getBackHandlers();
  if (backHandlers.length === historyModel.entries[historyModel.appIndex]?.backHandlerCount)
    handlersWithEntry = backHandlers;
  const nextModel = setBackHandlerCount(historyModel, backHandlers.length, hasUserInteracted);
  if (nextModel === historyModel || (nextModel.moveStartedBy && !canGoBack)) return;
  applyModel(nextModel);
  syncBackHandlers(canGoBack);
}

let backHandlerTimer: ReturnType<typeof setTimeout> | undefined;
/**
 * Updates the entries of sheets, dialogs and steps after React Navigation has updated the history. One press can close
 * a sheet and also open a screen.
 */
function scheduleBackHandlerSync() {
  clearTimeout(backHandlerTimer);
  backHandlerTimer = setTimeout(() => syncBackHandlers());
}

/**
 * Call this when a sheet, dialog or step opens or closes. The getters return the back handlers of the focused screen.
 */
export function updateBackHandlers(getters: Partial<typeof backHandlerGetters>) {
  Object.assign(backHandlerGetters, getters);
  syncBackHandlers(false);
  scheduleBackHandlerSync();
}

function onPopState(event: PopStateEvent) {
  const entryState = event.state as Partial<HistoryEntryState> | null;
  // Ignore entries that this module didn't create, such as those of links to "#…".
  if (entryState?.depth === undefined) return;
  if (!historyModel.moveStartedBy) hasUserInteracted = false;
  const result = applyPopState(historyModel, entryState as HistoryEntryState);
  historyModel = result.model;
  if (result.handledBy !== 'reactNavigation') event.stopImmediatePropagation();
  if (historyModel.moveStartedBy) return syncBrowser();
  if (result.handledBy === 'reactNavigation') screenUrl = window.location.href;
  // This entry may still have an old URL of the screen. Write the current URL into it.
  else if (window.location.href !== screenUrl) originalReplaceState(history.state, '', screenUrl);
  if (result.handledBy === 'backHandlers') {
    const closedHandlers = getBackHandlers().slice(
      historyModel.entries[historyModel.appIndex]?.backHandlerCount,
    );
    for (const { onBack } of closedHandlers.reverse()) onBack();
  }
  syncBrowser();
}

/** Replaces `history.pushState`, `replaceState` and `go`. Call it before React Navigation uses them. */
export function patchBrowserHistory() {
  // Back from another site can load an entry that the app has made invalid with `resetBrowserHistory`. Open the start
  // page instead.
  if (history.state?.resets < historyModel.resetCount) originalReplaceState(null, '', '/');
  historyModel = applyPopState(historyModel, { ...createEntryState(historyModel), ...history.state }).model;
  screenUrl = window.location.href;
  // After a reload, the current entry may belong to a sheet that is no longer open.
  scheduleBackHandlerSync();

  history.pushState = (state, _, url) => {
    const remainingHandlers = handlersWithEntry.filter(({ staysOpenBelowNextScreen }) =>
      staysOpenBelowNextScreen(),
    );
    applyModel(openScreen(historyModel, state?.id, remainingHandlers.length), state, url);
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
    scheduleBackHandlerSync();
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
    if (!hasUserInteracted) scheduleBackHandlerSync();
    hasUserInteracted = true;
  };
  for (const eventName of ['pointerup', 'click', 'keydown'])
    window.addEventListener(eventName, onUserInteraction, true);
}

/**
 * Returns a promise while the browser is still behind the history entry of the screen that the app shows. Wait for it
 * before you open a screen: otherwise the new screen replaces that entry.
 */
export const getPendingHistoryMove = () =>
  historyModel.browserIndex < historyModel.appIndex ? waitForBrowser() : undefined;

/**
 * Makes all existing history entries invalid and moves to the first one, so that Back leaves the app. Returns undefined
 * if no move is needed.
 */
export function resetBrowserHistory(): Promise<void> | undefined {
  const finishReset = () => {
    historyModel = { entries: [], appIndex: 0, browserIndex: 0, resetCount: historyModel.resetCount + 1 };
    sessionStorage.setItem(RESET_COUNT_KEY, String(historyModel.resetCount));
    // React Navigation finds its stored screens by the entry's state. Without a state it starts a new history.
    history.replaceState(null, '', window.location.href);
  };
  if (!historyModel.browserIndex && !historyModel.moveStartedBy) return void finishReset();
  applyModel({ ...historyModel, appIndex: 0, moveStartedBy: historyModel.moveStartedBy ?? 'app' });
  return waitForBrowser().then(finishReset);
}
