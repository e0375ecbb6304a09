import { isWebUrl, safeSessionStorage } from '@mirvela/core';
import type { BackHandler } from './backHandler';
import {
  addScreenEntry,
  createEntryState,
  type HistoryEntryState,
  type HistoryModel,
  moveByScreens,
  setBackHandlerCount,
  updateCurrentEntry,
  updateModelAfterBrowserMove,
} from './historyModel';

const RESET_COUNT_KEY = 'RESETS';
/** If a history move causes no `popstate` event within this time, it is tried again. */
const HISTORY_MOVE_TIMEOUT_MS = 1000;
/** If this page is still open after this time, the navigation to another site is considered cancelled. */
const LEAVING_TIMEOUT_MS = 10_000;

let historyModel: HistoryModel = {
  entries: [],
  shownEntryIndex: 0,
  browserEntryIndex: 0,
  resetCount: Number(safeSessionStorage.getItem(RESET_COUNT_KEY) ?? 0),
};
/** The URL of the focused screen. All history entries of this screen share it. */
let focusedScreenUrl = '';
/**
 * Functions that return the back handlers of the focused screen: of the steps of a form, and of open sheets and
 * dialogs. The Back button calls the last handler first.
 */
const backHandlerSources = {
  getFormStepHandlers: (): BackHandler[] => [],
  getOverlayHandlers: (): BackHandler[] => [],
};
const getBackHandlers = () => [
  ...backHandlerSources.getFormStepHandlers(),
  ...backHandlerSources.getOverlayHandlers(),
];
/** The open sheets, dialogs and form steps that already have a history entry. */
let handlersWithHistoryEntry: BackHandler[] = [];
/** Whether the user has clicked or pressed a key since the browser moved to the current history entry. */
let hasUserInteracted = false;
/** True while the browser loads another site, such as a bank's. A history move would cancel that navigation. */
let isLeavingSite = false;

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
function moveInBrowserHistory(entryDelta: number) {
  const targetEntry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + entryDelta];
  if (!navigation || !targetEntry) return originalGo(entryDelta);
  const { committed, finished } = navigation.traverseTo(targetEntry.key);
  // Ignore rejections: `moveBrowserToShownEntry` tries again when no `popstate` event follows.
  for (const promise of [committed, finished]) promise?.catch(() => {});
}

let retryTimer: ReturnType<typeof setTimeout> | undefined;
const historyMoveResolvers: (() => void)[] = [];
const waitForHistoryMove = () => new Promise<void>((resolve) => historyMoveResolvers.push(resolve));

/** Moves the browser to the history entry of what the app shows. Then resolves the promises of `waitForHistoryMove`. */
function moveBrowserToShownEntry(remainingAttempts = 10) {
  clearTimeout(retryTimer);
  if (historyModel.shownEntryIndex !== historyModel.browserEntryIndex && remainingAttempts) {
    moveInBrowserHistory(historyModel.shownEntryIndex - historyModel.browserEntryIndex);
    // `history.go` may stop at an entry of an iframe, which causes no `popstate` event on this page.
    retryTimer = setTimeout(() => moveBrowserToShownEntry(remainingAttempts - 1), HISTORY_MOVE_TIMEOUT_MS);
    return;
  }
  historyModel = { ...historyModel, moveStartedBy: undefined };
  for (const resolve of historyMoveResolvers.splice(0)) resolve();
  scheduleHistoryUpdate();
}

/** Stores the next model and updates the browser: pushes an entry, replaces the current one, or starts a move. */
function updateBrowserHistory(nextModel: HistoryModel, state = history.state, url?: string | URL | null) {
  const { entries, browserEntryIndex, moveStartedBy } = historyModel;
  historyModel = nextModel;
  if (nextModel.entries !== entries) {
    const writeEntry =
      nextModel.browserEntryIndex > browserEntryIndex ? originalPushState : originalReplaceState;
    writeEntry({ ...state, ...createEntryState(nextModel) }, '', url);
    focusedScreenUrl = window.location.href;
  }
  if (nextModel.moveStartedBy && !moveStartedBy) moveBrowserToShownEntry();
}

/** Adds history entries for newly opened sheets, dialogs and steps, and goes back from the entries of closed ones. */
function syncEntriesWithBackHandlers(canMoveBrowser = !isLeavingSite) {
  const backHandlers = getBackHandlers();
  if (backHandlers.length === historyModel.entries[historyModel.shownEntryIndex]?.backHandlerCount)
    handlersWithHistoryEntry = backHandlers;
  const nextModel = setBackHandlerCount(historyModel, backHandlers.length, hasUserInteracted);
  if (nextModel === historyModel || (nextModel.moveStartedBy && !canMoveBrowser)) return;
  updateBrowserHistory(nextModel);
  syncEntriesWithBackHandlers(canMoveBrowser);
}

let historyUpdateTimer: ReturnType<typeof setTimeout> | undefined;
/**
 * Updates the entries of sheets, dialogs and steps after React Navigation has updated the history. Waits for it,
 * because one press can close a sheet and also open a screen.
 */
function scheduleHistoryUpdate() {
  clearTimeout(historyUpdateTimer);
  historyUpdateTimer = setTimeout(() => syncEntriesWithBackHandlers());
}

/**
 * Call this when a sheet, dialog or step opens or closes. The getters return the back handlers of the focused screen.
 */
export function updateBackHandlers(getters: Partial<typeof backHandlerSources>) {
  Object.assign(backHandlerSources, getters);
  syncEntriesWithBackHandlers(false);
  scheduleHistoryUpdate();
}

function onPopState(event: PopStateEvent) {
  const entryState = event.state as Partial<HistoryEntryState> | null;
  // Ignore entries that this module didn't create, such as those of links to "#…".
  if (entryState?.depth === undefined) return;
  if (!historyModel.moveStartedBy) hasUserInteracted = false;
  const result = updateModelAfterBrowserMove(historyModel, entryState as HistoryEntryState);
  historyModel = result.model;
  if (result.handledBy !== 'reactNavigation') event.stopImmediatePropagation();
  if (historyModel.moveStartedBy) return moveBrowserToShownEntry();
  if (result.handledBy === 'reactNavigation') focusedScreenUrl = window.location.href;
  // This entry may still have an old URL of the screen. Write the current URL into it.
  else if (window.location.href !== focusedScreenUrl)
    originalReplaceState(history.state, '', focusedScreenUrl);
  if (result.handledBy === 'backHandlers') {
    const handlersToCall = getBackHandlers().slice(
      historyModel.entries[historyModel.shownEntryIndex]?.backHandlerCount,
    );
    for (const { onBack } of handlersToCall.reverse()) onBack();
  }
  moveBrowserToShownEntry();
}

/** Replaces `history.pushState`, `replaceState` and `go`. Call it before React Navigation uses them. */
export function patchBrowserHistory() {
  // If the user presses Back on another site, the browser can return to an entry that `resetBrowserHistory` has made
  // invalid. Open the start page instead.
  if (history.state?.resets < historyModel.resetCount) originalReplaceState(null, '', '/');
  historyModel = updateModelAfterBrowserMove(historyModel, {
    ...createEntryState(historyModel),
    ...history.state,
  }).model;
  focusedScreenUrl = window.location.href;
  // After a reload, the current entry may belong to a sheet that is no longer open.
  scheduleHistoryUpdate();

  history.pushState = (state, _, url) => {
    const stillOpenHandlers = handlersWithHistoryEntry.filter(({ staysActiveBelowNextScreen }) =>
      staysActiveBelowNextScreen(),
    );
    updateBrowserHistory(addScreenEntry(historyModel, state?.id, stillOpenHandlers.length), state, url);
  };
  history.replaceState = (state, _, url) =>
    updateBrowserHistory(updateCurrentEntry(historyModel, state?.id), state, url);
  history.go = (screenDelta = 0) => updateBrowserHistory(moveByScreens(historyModel, screenDelta));
  // Write our own fields into the state of the first entry, too.
  history.replaceState(history.state, '');
  window.addEventListener('popstate', onPopState, true);

  let leavingTimer: ReturnType<typeof setTimeout> | undefined;
  const resetIsLeavingSite = () => {
    clearTimeout(leavingTimer);
    isLeavingSite = false;
    scheduleHistoryUpdate();
  };
  navigation?.addEventListener('navigate', ({ destination, downloadRequest }) => {
    // Downloads and links such as "tel:" keep this page open. Older browsers don't support `downloadRequest`: there,
    // a download counts as leaving the page until the timeout.
    if (destination.sameDocument || typeof downloadRequest === 'string' || !isWebUrl(destination.url)) return;
    isLeavingSite = true;
    clearTimeout(leavingTimer);
    leavingTimer = setTimeout(resetIsLeavingSite, LEAVING_TIMEOUT_MS);
  });
  // `persisted` means that Back has restored this page from the browser's back/forward cache.
  window.addEventListener('pageshow', ({ persisted }) => persisted && resetIsLeavingSite());
  const onUserInteraction = () => {
    if (!hasUserInteracted) scheduleHistoryUpdate();
    hasUserInteracted = true;
  };
  for (const eventName of ['pointerup', 'click', 'keydown'])
    window.addEventListener(eventName, onUserInteraction, true);
}

/**
 * Returns a promise while the browser is still at an older history entry than the app's current screen. Wait for it
 * before you open a screen: otherwise the new screen replaces the entry of the current one.
 */
export const getPendingHistoryMove = () =>
  historyModel.browserEntryIndex < historyModel.shownEntryIndex ? waitForHistoryMove() : undefined;

/**
 * Makes all existing history entries invalid and moves to the first one, so that Back leaves the app. Returns undefined
 * if no move is needed.
 */
export function resetBrowserHistory(): Promise<void> | undefined {
  const finishReset = () => {
    historyModel = {
      entries: [],
      shownEntryIndex: 0,
      browserEntryIndex: 0,
      resetCount: historyModel.resetCount + 1,
    };
    safeSessionStorage.setItem(RESET_COUNT_KEY, String(historyModel.resetCount));
    // React Navigation finds its stored screens by the entry's state. Without a state it starts a new history.
    history.replaceState(null, '', window.location.href);
  };
  if (!historyModel.browserEntryIndex && !historyModel.moveStartedBy) return void finishReset();
  updateBrowserHistory({
    ...historyModel,
    shownEntryIndex: 0,
    moveStartedBy: historyModel.moveStartedBy ?? 'app',
  });
  return waitForHistoryMove().then(finishReset);
}
