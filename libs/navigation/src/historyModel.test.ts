import {
  applyPopState,
  type HistoryModel,
  moveByScreens,
  openScreen,
  replaceScreen,
  setBackHandlerCount,
} from './historyModel';

type HistoryEvent =
  /** Sheets open or close, until this number of sheets is open. */
  | { openSheetCount: number; hasUserInteracted?: boolean }
  /** React Navigation opens a screen. `sheetsBelow` is the number of sheets that stay open below it. */
  | { openedScreen: string; sheetsBelow?: number }
  | { renamedScreen: string }
  /** React Navigation calls `history.go` with this number of screens. */
  | { screenDelta: number }
  /** The browser has moved to the history entry with this index. `resets: 0` means an entry from before a reset. */
  | { browserIndex: number; resets?: number };

const HOME: HistoryModel = {
  entries: [{ id: 'home', backHandlerCount: 0 }],
  appIndex: 0,
  browserIndex: 0,
  resetCount: 1,
};

/**
 * Summarizes the history after the events: the entries, the entry that the app shows, the entry at which the browser
 * still is (if it differs), and who handled each `popstate` event.
 */
function summarizeAfter(events: HistoryEvent[]) {
  let model = HOME;
  const handlers: string[] = [];
  for (const event of events) {
    if ('openSheetCount' in event)
      model = setBackHandlerCount(model, event.openSheetCount, event.hasUserInteracted ?? true);
    else if ('openedScreen' in event) model = openScreen(model, event.openedScreen, event.sheetsBelow ?? 0);
    else if ('renamedScreen' in event) model = replaceScreen(model, event.renamedScreen);
    else if ('screenDelta' in event) model = moveByScreens(model, event.screenDelta);
    else {
      const { browserIndex: depth, resets = 1 } = event;
      const { id, backHandlerCount: covers = 0 } = model.entries[depth] ?? {};
      const result = applyPopState(model, { id, covers, depth, resets });
      model = result.model;
      handlers.push(result.handledBy);
    }
  }
  // An entry is written as the name of its screen, with a "+" for each open sheet.
  const entryNames = model.entries.map(({ id, backHandlerCount }) => id + '+'.repeat(backHandlerCount));
  const pendingMove = model.moveStartedBy
    ? [`browser at ${entryNames[model.browserIndex]} moved by ${model.moveStartedBy}`]
    : [];
  return [entryNames.join(' '), `at ${entryNames[model.appIndex]}`, ...pendingMove, ...handlers].join(', ');
}

const OPEN_SHEET = { openSheetCount: 1 };
const CLOSE_SHEET = { openSheetCount: 0 };
/** Each update adds one history entry, so two open sheets need two updates. */
const OPEN_TWO_SHEETS = [{ openSheetCount: 2 }, { openSheetCount: 2 }];

test.each<[title: string, events: HistoryEvent[], summary: string]>([
  ['Back closes a sheet', [OPEN_SHEET, { browserIndex: 0 }], 'home home+, at home, backHandlers'],
  [
    'Back closes the upper one of two sheets',
    [...OPEN_TWO_SHEETS, { browserIndex: 1 }],
    'home home+ home++, at home+, backHandlers',
  ],
  [
    'Back leaves a screen',
    [{ openedScreen: 'shop' }, { browserIndex: 0 }],
    'home shop, at home, reactNavigation',
  ],
  [
    'Back returns to a dialog that stayed open below the next screen',
    [OPEN_SHEET, { openedScreen: 'code', sheetsBelow: 1 }, { browserIndex: 1 }],
    'home home+ code, at home+, reactNavigation',
  ],
  [
    'Forward does not reopen a closed sheet',
    [OPEN_SHEET, { browserIndex: 0 }, { browserIndex: 1 }, CLOSE_SHEET, { browserIndex: 0 }],
    'home home+, at home, backHandlers, backHandlers, nobody',
  ],
  [
    'Forward to an entry from before a reset moves the browser back',
    [{ openedScreen: 'code' }, { browserIndex: 0 }, { browserIndex: 1, resets: 0 }],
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
    [OPEN_SHEET, CLOSE_SHEET, { browserIndex: 0 }],
    'home home+, at home, nobody',
  ],
  [
    'a screen replaces the entry of the sheet that opened it',
    [OPEN_SHEET, { openedScreen: 'shop' }],
    'home shop, at shop',
  ],
  [
    'a screen replaces the entry of a sheet, but keeps that of the dialog below',
    [...OPEN_TWO_SHEETS, { openedScreen: 'code', sheetsBelow: 1 }],
    'home home+ code, at code',
  ],
  [
    'a screen opens while the browser is still leaving the entry of a closed sheet',
    [OPEN_SHEET, CLOSE_SHEET, { openedScreen: 'shop' }, { browserIndex: 0 }],
    'home shop, at shop, browser at home moved by app, nobody',
  ],
  [
    'a sheet that opens during a browser move gets its entry after the move',
    [OPEN_SHEET, CLOSE_SHEET, OPEN_SHEET, { browserIndex: 0 }, OPEN_SHEET],
    'home home+, at home+, nobody',
  ],

  [
    'React Navigation goes back by one screen and skips its open sheet',
    [{ openedScreen: 'shop' }, OPEN_SHEET, { screenDelta: -1 }, { browserIndex: 0 }],
    'home shop shop+, at home, reactNavigation',
  ],
  [
    'React Navigation goes back to a screen whose sheet is still open',
    [OPEN_SHEET, { openedScreen: 'code', sheetsBelow: 1 }, { screenDelta: -1 }],
    'home home+ code, at home+, browser at code moved by reactNavigation',
  ],
  [
    'going back twice at once leaves two screens',
    [
      { openedScreen: 'shop' },
      { openedScreen: 'basket' },
      { screenDelta: -1 },
      { screenDelta: -1 },
      { browserIndex: 1 },
      { browserIndex: 0 },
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
      { browserIndex: 1 },
      { browserIndex: 0 },
    ],
    'home shop shop+, at home, nobody, reactNavigation',
  ],
  [
    'a screen can undo Back, play its closing animation and then go back itself',
    [
      { openedScreen: 'story' },
      { browserIndex: 0 },
      { screenDelta: 1 },
      { screenDelta: -1 },
      { browserIndex: 1 },
      { browserIndex: 0 },
    ],
    'home story, at home, reactNavigation, nobody, reactNavigation',
  ],
  ['React Navigation sets the id of the first entry', [{ renamedScreen: 'start' }], 'start, at start'],
])('%s', (_, events, summary) => expect(summarizeAfter(events)).toBe(summary));
