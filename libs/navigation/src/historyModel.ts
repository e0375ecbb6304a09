/**
 * Models what the browser's Back button does. Back first closes what was opened last on a screen: a sheet, a dialog, or
 * one of several form steps. Each of them has a "back handler". If none is open, Back leaves the screen.
 *
 * A page can't stop the browser from leaving a history entry. So each screen needs one entry, and one more for each of
 * its back handlers.
 */
export type HistoryEntry = {
  /** React Navigation's id of the screen. All entries of a screen share it. */
  screenId?: string;
  /** The number of sheets, dialogs and form steps that are open at this entry. */
  backHandlerCount: number;
};

/** The fields in `history.state`. Don't rename them: the browser may still contain entries of an older app version. */
export type HistoryEntryState = {
  id?: string;
  /** The value of `HistoryEntry.backHandlerCount`. */
  covers: number;
  /** The index of the entry in `HistoryModel.entries`. */
  depth: number;
  /** The value of `HistoryModel.resetCount` when the entry was written. */
  resets: number;
};

export type HistoryModel = {
  /** From the oldest to the newest. After a reload, only entries that were visited since then are known. */
  entries: HistoryEntry[];
  /** The entry of what the app shows. If `browserEntryIndex` differs, the browser has to move to this entry. */
  shownEntryIndex: number;
  browserEntryIndex: number;
  /** Who started the browser's current move. Undefined when the browser isn't moving. */
  moveStartedBy?: 'app' | 'reactNavigation';
  /**
   * How often the app has reset its history. JavaScript can't delete history entries, so entries that were written
   * before the last reset are recognized by a lower count and ignored.
   */
  resetCount: number;
};

const EMPTY_ENTRY: HistoryEntry = { backHandlerCount: 0 };
const getShownEntry = ({ entries, shownEntryIndex }: HistoryModel) => entries[shownEntryIndex] ?? EMPTY_ENTRY;

/** Returns what `history.state` must contain for the browser's current entry. */
export function createEntryState(model: HistoryModel): HistoryEntryState {
  const { screenId, backHandlerCount } = model.entries[model.browserEntryIndex] ?? EMPTY_ENTRY;
  return { id: screenId, covers: backHandlerCount, depth: model.browserEntryIndex, resets: model.resetCount };
}

/** Updates the model after the browser has moved to another entry. `handledBy` says who has to react to the move. */
export function updateModelAfterBrowserMove(
  model: HistoryModel,
  {
    depth: entryIndex,
    resets: resetCountWhenWritten,
    id: screenId,
    covers: backHandlerCount,
  }: HistoryEntryState,
) {
  const entries = model.entries.slice();
  entries[entryIndex] = { screenId, backHandlerCount };
  const movedModel = { ...model, entries, browserEntryIndex: entryIndex };
  // Either the app started this move itself, or the user has reached an entry that a reset made invalid.
  if (model.moveStartedBy || resetCountWhenWritten < model.resetCount) {
    const hasArrived = entryIndex === model.shownEntryIndex;
    return {
      model: { ...movedModel, moveStartedBy: hasArrived ? undefined : (model.moveStartedBy ?? 'app') },
      handledBy: hasArrived && model.moveStartedBy === 'reactNavigation' ? 'reactNavigation' : 'nobody',
    } as const;
  }
  const isSameScreen = screenId === getShownEntry(model).screenId;
  return {
    model: { ...movedModel, shownEntryIndex: entryIndex },
    handledBy: isSameScreen ? 'backHandlers' : 'reactNavigation',
  } as const;
}

/**
 * Adds an entry after the one that the app shows. The browser may still be at a later entry that the app has
 * already closed. The new entry then replaces that one.
 */
function addEntry(model: HistoryModel, entry: HistoryEntry): HistoryModel {
  const index = model.browserEntryIndex + (model.browserEntryIndex > model.shownEntryIndex ? 0 : 1);
  return {
    ...model,
    entries: [...model.entries.slice(0, index), entry],
    shownEntryIndex: index,
    browserEntryIndex: index,
  };
}

/**
 * Adds the entry of a new screen. `stillOpenHandlerCount` is the number of sheets, dialogs and steps of the previous
 * screen that stay open. The others close, and the new entry replaces their entries.
 */
export function addScreenEntry(
  model: HistoryModel,
  screenId: string | undefined,
  stillOpenHandlerCount: number,
) {
  const closedHandlerCount = Math.max(0, getShownEntry(model).backHandlerCount - stillOpenHandlerCount);
  return addEntry(
    { ...model, shownEntryIndex: model.shownEntryIndex - closedHandlerCount },
    { screenId, backHandlerCount: 0 },
  );
}

/** Updates the current entry after React Navigation has replaced the screen or changed its URL. */
export function updateCurrentEntry(model: HistoryModel, screenId?: string): HistoryModel {
  const entries = model.entries.slice();
  entries[model.browserEntryIndex] = { ...EMPTY_ENTRY, ...entries[model.browserEntryIndex], screenId };
  return { ...model, entries };
}

/**
 * Moves by whole screens, as React Navigation counts them. Skips the entries of sheets, dialogs and steps in between.
 */
export function moveByScreens(model: HistoryModel, screenDelta: number): HistoryModel {
  const { entries } = model;
  const direction = Math.sign(screenDelta);
  let { shownEntryIndex } = model;
  for (
    let remaining = Math.abs(screenDelta);
    remaining && entries[shownEntryIndex + direction];
    shownEntryIndex += direction
  )
    if (entries[shownEntryIndex + direction]?.screenId !== entries[shownEntryIndex]?.screenId) remaining -= 1;
  return shownEntryIndex === model.shownEntryIndex
    ? model
    : { ...model, shownEntryIndex, moveStartedBy: 'reactNavigation' };
}

/**
 * Updates the number of open sheets, dialogs and steps. A new one gets an entry only after the user has clicked or
 * pressed a key: browsers skip entries that a page adds without user interaction, and Back would then leave the page.
 */
export function setBackHandlerCount(
  model: HistoryModel,
  handlerCount: number,
  hasUserInteracted: boolean,
): HistoryModel {
  const entry = getShownEntry(model);
  if (model.moveStartedBy || handlerCount === entry.backHandlerCount) return model;
  if (handlerCount < entry.backHandlerCount)
    return {
      ...model,
      shownEntryIndex: model.shownEntryIndex - entry.backHandlerCount + handlerCount,
      moveStartedBy: 'app',
    };
  return hasUserInteracted
    ? addEntry(model, { ...entry, backHandlerCount: entry.backHandlerCount + 1 })
    : model;
}
