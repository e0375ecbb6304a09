import {
  applyPopState,
  type HistoryModel,
  moveByScreens,
  openScreen,
  replaceScreen,
  setBackTargetCount,
} from './historyModel';

/** What has happened: something comes over the screen or closes, a screen opens, the navigator or the browser goes. */
type Event =
  | { covers: number; isPressed?: boolean }
  | { opens: string; waiting?: number }
  | { renamed: string }
  | { goes: number }
  | { arrives: number; resets?: number };

const HOME: HistoryModel = { entries: [{ id: 'home', covers: 0 }], appIndex: 0, browserIndex: 0, resets: 1 };

function after(events: Event[]) {
  let trail = HOME;
  const heard: string[] = [];
  for (const event of events) {
    if ('covers' in event) trail = setBackTargetCount(trail, event.covers, event.isPressed ?? true);
    else if ('opens' in event) trail = openScreen(trail, event.opens, event.waiting ?? 0);
    else if ('renamed' in event) trail = replaceScreen(trail, event.renamed);
    else if ('goes' in event) trail = moveByScreens(trail, event.goes);
    else {
      const { arrives: depth, resets = 1 } = event;
      const arrival = applyPopState(trail, { ...trail.entries[depth], depth, resets });
      trail = arrival.trail;
      heard.push(arrival.handledBy);
    }
  }
  // An entry is written as its screen, with a plus for each thing that Back undoes there.
  const names = trail.entries.map(({ id, covers }) => id + '+'.repeat(covers));
  const way = trail.movedBy ? [`from ${names[trail.browserIndex]} for the ${trail.movedBy}`] : [];
  return [names.join(' '), `at ${names[trail.appIndex]}`, ...way, ...heard].join(', ');
}

const SHEET = { covers: 1 };
const CLOSED = { covers: 0 };
const BOTH = [{ covers: 2 }, { covers: 2 }];

test.each<[what: string, events: Event[], then: string]>([
  ['Back closes a sheet', [SHEET, { arrives: 0 }], 'home home+, at home, covers'],
  ['Back closes the upper one of two', [...BOTH, { arrives: 1 }], 'home home+ home++, at home+, covers'],
  ['Back leaves a screen', [{ opens: 'shop' }, { arrives: 0 }], 'home shop, at home, navigator'],
  [
    'Back leads to a dialog that has waited',
    [SHEET, { opens: 'code', waiting: 1 }, { arrives: 1 }],
    'home home+ code, at home+, navigator',
  ],
  [
    'Forward leads to nothing that has closed',
    [SHEET, { arrives: 0 }, { arrives: 1 }, CLOSED, { arrives: 0 }],
    'home home+, at home, covers, covers, nobody',
  ],
  [
    'Forward leads to nothing of before a reset',
    [{ opens: 'code' }, { arrives: 0 }, { arrives: 1, resets: 0 }],
    'home code, at home, from code for the app, navigator, nobody',
  ],

  ['a sheet that nobody has asked for has no entry', [{ covers: 1, isPressed: false }], 'home, at home'],
  ['a sheet closes by itself', [SHEET, CLOSED], 'home home+, at home, from home+ for the app'],
  ['the browser has followed it', [SHEET, CLOSED, { arrives: 0 }], 'home home+, at home, nobody'],
  ['a screen takes the entry of the sheet that led to it', [SHEET, { opens: 'shop' }], 'home shop, at shop'],
  [
    'so it does above a dialog that waits',
    [...BOTH, { opens: 'code', waiting: 1 }],
    'home home+ code, at code',
  ],
  [
    'a screen that opens while the browser still follows a closed sheet',
    [SHEET, CLOSED, { opens: 'shop' }, { arrives: 0 }],
    'home shop, at shop, from home for the app, nobody',
  ],
  [
    'another sheet that opens meanwhile waits for the browser',
    [SHEET, CLOSED, SHEET, { arrives: 0 }, SHEET],
    'home home+, at home+, nobody',
  ],

  [
    'the navigator goes back past what covers a screen',
    [{ opens: 'shop' }, SHEET, { goes: -1 }, { arrives: 0 }],
    'home shop shop+, at home, navigator',
  ],
  [
    'and to what covers the one beneath',
    [SHEET, { opens: 'code', waiting: 1 }, { goes: -1 }],
    'home home+ code, at home+, from code for the navigator',
  ],
  [
    'two ways back at once are two screens',
    [{ opens: 'shop' }, { opens: 'basket' }, { goes: -1 }, { goes: -1 }, { arrives: 1 }, { arrives: 0 }],
    'home shop basket, at home, nobody, navigator',
  ],
  [
    'a way back counts from where a closed sheet leads',
    [{ opens: 'shop' }, SHEET, CLOSED, { goes: -1 }, { arrives: 1 }, { arrives: 0 }],
    'home shop shop+, at home, nobody, navigator',
  ],
  [
    'a story holds her Back, and goes when it has closed',
    [{ opens: 'story' }, { arrives: 0 }, { goes: 1 }, { goes: -1 }, { arrives: 1 }, { arrives: 0 }],
    'home story, at home, navigator, nobody, navigator',
  ],
  ['the navigator names its first entry', [{ renamed: 'start' }], 'start, at start'],
])('%s', (_, events, then) => expect(after(events)).toBe(then));
