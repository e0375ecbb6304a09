/**
 * Models what the browser's Back button does. Back first closes the latest "back target" of a screen: a sheet, a
 * dialog, or one of several steps. If no back target is open, Back leaves the screen.
 *
 * A page can't stop the browser from leaving a history entry. So each screen needs one entry, and one more for each
 * of its back targets.
 */
export type HistoryEntry = {
  /** React Navigation's id of the screen. All entries of a screen share it. */
  id?: string;
  /** The number of back targets that are open at this entry. */
  backTargetCount: number;
};

/** The fields in `history.state`. Don't rename them: the browser may still contain entries of an older app version. */
export type HistoryEntryState = {
  id?: string;
  /** The value of `HistoryEntry.backTargetCount`. */
  covers: number;
  /** The index of the entry in `HistoryModel.entries`. */
  depth: number;
  /** The value of `HistoryModel.resetCount` when the entry was written. */
  resets: number;
};

export type HistoryModel = {
  /** From the lowest to the newest. After a reload, only entries that were visited since then are known. */
  entries: HistoryEntry[];
  /** The entry that the app shows. If `browserIndex` differs, the browser has to move to this entry. */
  appIndex: number;
  browserIndex: number;
  /** Who started the browser's current move. Undefined when the browser isn't moving. */
  movedBy?: 'app' | 'reactNavigation';
  /** Pages can't delete history entries. Instead, entries with a lower reset count are invalid. */
  resetCount: number;
};

const EMPTY_ENTRY: HistoryEntry = { backTargetCount: 0 };
const getAppEntry = ({ entries, appIndex }: HistoryModel) => entries[appIndex] ?? EMPTY_ENTRY;

/** Updates the model after the browser has moved to another entry. `handledBy` says who has to react to the move. */
export function applyPopState(model: HistoryModel, { depth, resets, id, covers }: HistoryEntryState) {
  const entries = model.entries.slice();
  entries[depth] = { id, backTargetCount: covers };
  const movedModel = { ...model, entries, browserIndex: depth };
  // Either the app started this move itself, or the user has reached an entry that a reset made invalid.
  if (model.movedBy || resets < model.resetCount) {
    const hasArrived = depth === model.appIndex;
    return {
      model: { ...movedModel, movedBy: hasArrived ? undefined : (model.movedBy ?? 'app') },
      handledBy: hasArrived && model.movedBy === 'reactNavigation' ? 'reactNavigation' : 'nobody',
    } as const;
  }
  const isSameScreen = id === getAppEntry(model).id;
  return {
    model: { ...movedModel, appIndex: depth },
    handledBy: isSameScreen ? 'backTargets' : 'reactNavigation',
  } as const;
}

/** Adds an entry above the app's entry. If the browser is about to leave its current entry, replaces that one. */
function addEntry(model: HistoryModel, entry: HistoryEntry): HistoryModel {
  const index = model.browserIndex + (model.browserIndex > model.appIndex ? 0 : 1);
  return {
    ...model,
    entries: [...model.entries.slice(0, index), entry],
    appIndex: index,
    browserIndex: index,
  };
}

/**
 * Adds the entry of a new screen. `openTargetCount` back targets of the previous screen stay open below it. The other
 * ones close, so the new entry replaces their entries.
 */
export function openScreen(model: HistoryModel, id: string | undefined, openTargetCount: number) {
  const closedTargetCount = Math.max(0, getAppEntry(model).backTargetCount - openTargetCount);
  return addEntry({ ...model, appIndex: model.appIndex - closedTargetCount }, { id, backTargetCount: 0 });
}

/** Updates the current entry after React Navigation has replaced the screen or changed its URL. */
export function replaceScreen(model: HistoryModel, id?: string): HistoryModel {
  const entries = model.entries.slice();
  entries[model.browserIndex] = { ...EMPTY_ENTRY, ...entries[model.browserIndex], id };
  return { ...model, entries };
}

/** Moves by whole screens, as React Navigation counts them. Entries of back targets in between are skipped. */
export function moveByScreens(model: HistoryModel, screenDelta: number): HistoryModel {
  const { entries } = model;
  const direction = Math.sign(screenDelta);
  let { appIndex } = model;
  for (
    let remaining = Math.abs(screenDelta);
    remaining && entries[appIndex + direction];
    appIndex += direction
  )
    if (entries[appIndex + direction]?.id !== entries[appIndex]?.id) remaining -= 1;
  return appIndex === model.appIndex ? model : { ...model, appIndex, movedBy: 'reactNavigation' };
}

/**
 * Updates the number of open back targets. A new one gets an entry only after the user has clicked or pressed a key:
 * browsers skip entries that a page adds without user interaction, and Back would then leave the page.
 */
export function setBackTargetCount(
  model: HistoryModel,
  targetCount: number,
  hasUserInteracted: boolean,
): HistoryModel {
  const entry = getAppEntry(model);
  if (model.movedBy || targetCount === entry.backTargetCount) return model;
  if (targetCount < entry.backTargetCount)
    return { ...model, appIndex: model.appIndex - entry.backTargetCount + targetCount, movedBy: 'app' };
  return hasUserInteracted
    ? addEntry(model, { ...entry, backTargetCount: entry.backTargetCount + 1 })
    : model;
}
