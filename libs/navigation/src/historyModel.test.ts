import {
  addScreenEntry,
  type HistoryModel,
  moveByScreens,
  setBackHandlerCount,
  updateCurrentEntry,
  updateModelAfterBrowserMove,
} from './historyModel';

type HistoryEvent =
  /** Sheets have opened or closed. Now this number of sheets is open. */
  | { openSheetCount: number; hasUserInteracted?: boolean }
  /** React Navigation opens a screen. `remainingSheetCount` is the number of sheets that stay open below it. */
  | { openedScreen: string; remainingSheetCount?: number }
  /** React Navigation replaces the current screen. */
  | { replacementScreenId: string }
  /** React Navigation calls `history.go` with this number of screens. A negative number goes back. */
  | { screenDelta: number }
  /**
   * The browser has moved to this history entry. The current reset count is 1. If `resetCountWhenWritten` is 0, the
   * entry is from before the reset and therefore invalid.
   */
  | { browserEntryIndex: number; resetCountWhenWritten?: number };

const HOME: HistoryModel = {
  entries: [{ screenId: 'home', backHandlerCount: 0 }],
  shownEntryIndex: 0,
  browserEntryIndex: 0,
  resetCount: 1,
};

/**
 * Summarizes the history after the events: the entries, the entry that the app shows, the browser's
 * current entry (if it isn't the one that the app shows), and who handled each `popstate` event.
 */
function summarizeHistoryAfter(events: HistoryEvent[]) {
  let model = HOME;
  const moveHandlerNames: string[] = [];
  for (const event of events) {
    if ('openSheetCount' in event)
      model = setBackHandlerCount(model, event.openSheetCount, event.hasUserInteracted ?? true);
    else if ('openedScreen' in event)
      model = addScreenEntry(model, event.openedScreen, event.remainingSheetCount ?? 0);
    else if ('replacementScreenId' in event) model = updateCurrentEntry(model, event.replacementScreenId);
    else if ('screenDelta' in event) model = moveByScreens(model, event.screenDelta);
    else {
      const { browserEntryIndex: depth, resetCountWhenWritten = 1 } = event;
      const { screenId, backHandlerCount: covers = 0 } = model.entries[depth] ?? {};
      const result = updateModelAfterBrowserMove(model, {
        id: screenId,
        covers,
        depth,
        resets: resetCountWhenWritten,
      });
      model = result.model;
      moveHandlerNames.push(result.handledBy);
    }
  }
  // An entry is written as the name of its screen, with a "+" for each open sheet.
  const entryNames = model.entries.map(
    ({ screenId, backHandlerCount }) => screenId + '+'.repeat(backHandlerCount),
  );
  const pendingMove = model.moveStartedBy
    ? [`browser at ${entryNames[model.browserEntryIndex]} moved by ${model.moveStartedBy}`]
    : [];
  return [
    entryNames.join(' '),
    `at ${entryNames[model.shownEntryIndex]}`,
    ...pendingMove,
    ...moveHandlerNames,
  ].join(', ');
}

const OPEN_SHEET = { openSheetCount: 1 };
const CLOSE_SHEET = { openSheetCount: 0 };
/** Each update adds one history entry, so two open sheets need two updates. */
const OPEN_TWO_SHEETS = [{ openSheetCount: 2 }, { openSheetCount: 2 }];

test.each<[title: string, events: HistoryEvent[], summary: string]>([
  ['Back closes a sheet', [OPEN_SHEET, { browserEntryIndex: 0 }], 'home home+, at home, backHandlers'],
  [
    'Back closes the upper one of two sheets',
    [...OPEN_TWO_SHEETS, { browserEntryIndex: 1 }],
    'home home+ home++, at home+, backHandlers',
  ],
  [
    'Back leaves a screen',
    [{ openedScreen: 'shop' }, { browserEntryIndex: 0 }],
    'home shop, at home, reactNavigation',
  ],
  [
    'Back returns to a dialog that stayed open below the next screen',
    [OPEN_SHEET, { openedScreen: 'code', remainingSheetCount: 1 }, { browserEntryIndex: 1 }],
    'home home+ code, at home+, reactNavigation',
  ],
  [
    'Forward does not reopen a closed sheet',
    [OPEN_SHEET, { browserEntryIndex: 0 }, { browserEntryIndex: 1 }, CLOSE_SHEET, { browserEntryIndex: 0 }],
    'home home+, at home, backHandlers, backHandlers, nobody',
  ],
  [
    'Forward to an entry from before a reset moves the browser back',
    [{ openedScreen: 'code' }, { browserEntryIndex: 0 }, { browserEntryIndex: 1, resetCountWhenWritten: 0 }],
    'home code, at home, browser at code moved by app, reactNavigation, nobody',
  ],

  [
    'a sheet that opens before any user interaction gets no entry',
    [{ openSheetCount: 1, hasUserInteracted: false }],
    'home, at home',
  ],
  [
    'when a sheet closes without Back, the browser starts to move back',
    [OPEN_SHEET, CLOSE_SHEET],
    'home home+, at home, browser at home+ moved by app',
  ],
  [
    'the move ends when the browser reaches the entry of the screen',
    [OPEN_SHEET, CLOSE_SHEET, { browserEntryIndex: 0 }],
    'home home+, at home, nobody',
  ],
  [
    'a screen replaces the entry of the sheet that opened it',
    [OPEN_SHEET, { openedScreen: 'shop' }],
    'home shop, at shop',
  ],
  [
    'a screen replaces the entry of a sheet, but keeps that of the dialog below',
    [...OPEN_TWO_SHEETS, { openedScreen: 'code', remainingSheetCount: 1 }],
    'home home+ code, at code',
  ],
  [
    'a screen opens while the browser is still leaving the entry of a closed sheet',
    [OPEN_SHEET, CLOSE_SHEET, { openedScreen: 'shop' }, { browserEntryIndex: 0 }],
    'home shop, at shop, browser at home moved by app, nobody',
  ],
  [
    'a sheet that opens during a browser move gets its entry after the move',
    [OPEN_SHEET, CLOSE_SHEET, OPEN_SHEET, { browserEntryIndex: 0 }, OPEN_SHEET],
    'home home+, at home+, nobody',
  ],

  [
    'React Navigation goes back by one screen and skips its open sheet',
    [{ openedScreen: 'shop' }, OPEN_SHEET, { screenDelta: -1 }, { browserEntryIndex: 0 }],
    'home shop shop+, at home, reactNavigation',
  ],
  [
    'React Navigation goes back to a screen whose sheet is still open',
    [OPEN_SHEET, { openedScreen: 'code', remainingSheetCount: 1 }, { screenDelta: -1 }],
    'home home+ code, at home+, browser at code moved by reactNavigation',
  ],
  [
    'going back twice at once leaves two screens',
    [
      { openedScreen: 'shop' },
      { openedScreen: 'basket' },
      { screenDelta: -1 },
      { screenDelta: -1 },
      { browserEntryIndex: 1 },
      { browserEntryIndex: 0 },
    ],
    'home shop basket, at home, nobody, reactNavigation',
  ],
  [
    'going back while a sheet closes leaves only the screen of that sheet',
    [
      { openedScreen: 'shop' },
      OPEN_SHEET,
      CLOSE_SHEET,
      { screenDelta: -1 },
      { browserEntryIndex: 1 },
      { browserEntryIndex: 0 },
    ],
    'home shop shop+, at home, nobody, reactNavigation',
  ],
  [
    'a screen can undo Back, play its closing animation and then go back itself',
    [
      { openedScreen: 'story' },
      { browserEntryIndex: 0 },
      { screenDelta: 1 },
      { screenDelta: -1 },
      { browserEntryIndex: 1 },
      { browserEntryIndex: 0 },
    ],
    'home story, at home, reactNavigation, nobody, reactNavigation',
  ],
  ['React Navigation sets the id of the first entry', [{ replacementScreenId: 'start' }], 'start, at start'],
])('%s', (_, events, expectedHistory) => expect(summarizeHistoryAfter(events)).toBe(expectedHistory));
