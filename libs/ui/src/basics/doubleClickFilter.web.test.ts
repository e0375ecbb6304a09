import { fireEvent } from '@testing-library/react';
import { startDoubleClickFilter } from './doubleClickFilter';

const ROW = '<li><button aria-label="remove"></button></li>';
const PAGE = `<main><ul>${ROW}${ROW}</ul></main>`;

/** The events that reach the page. */
let receivedEvents: string[] = [];
let testStartTime = 0;
/** The button at the place of the presses is always the first one of the page. */
const findButton = () => document.querySelector('button') as Element;

/** Browsers send the mouse events of a tap after its pointer events. */
const EVENT_NAMES = {
  mouse: ['pointerdown', 'mousedown', 'pointerup', 'click'],
  touch: ['pointerdown', 'pointerup', 'mousedown', 'click'],
};

type Press = { detail?: number; pointerType?: keyof typeof EVENT_NAMES; time?: number; clientX?: number };

/** Presses the first button, and returns whether this had an effect. */
function press({ detail = 1, pointerType = 'mouse', time = 0, clientX = 0 }: Press) {
  receivedEvents = [];
  for (const eventName of EVENT_NAMES[pointerType]) {
    const isPointerEvent = eventName.startsWith('pointer');
    const event = new MouseEvent(eventName, { bubbles: true, detail: isPointerEvent ? 0 : detail, clientX });
    Object.defineProperties(event, {
      pointerType: { value: pointerType },
      timeStamp: { value: testStartTime + time },
    });
    fireEvent(findButton(), event);
  }
  return receivedEvents.includes('click');
}

beforeAll(() => {
  // Jest's browser has no layout and no pointer events.
  document.elementFromPoint = findButton;
  window.PointerEvent ??= MouseEvent as typeof PointerEvent;
  startDoubleClickFilter();
  for (const eventName of ['pointerdown', 'pointercancel', 'pointerup', 'mousedown', 'click'])
    document.addEventListener(eventName, ({ type }) => receivedEvents.push(type));
});

beforeEach(() => {
  testStartTime += 10_000;
  document.body.innerHTML = PAGE;
});

const replaceRow = (html: string) => () => {
  (document.querySelector('li') as Element).outerHTML = html;
};

test.each([
  ['the same button', true, () => {}],
  ['the same button, rendered again', true, replaceRow(ROW)],
  [
    'the same button of the next story',
    true,
    () => {
      const list = document.querySelector('ul') as Element;
      list.prepend(list.lastElementChild as Element);
    },
  ],
  ['another button', false, replaceRow('<li><button aria-label="undo"></button></li>')],
  ['the button of the next row', false, replaceRow('')],
  [
    'the same button of a new screen',
    false,
    () => {
      document.body.innerHTML = PAGE;
    },
  ],
])('the second click of a double click on %s has an effect: %s', (_, expected, changePage) => {
  expect(press({})).toBe(true);
  changePage();
  expect(press({ detail: 2 })).toBe(expected);
  // The third click of a quick series is stopped, too. After a longer pause, the user has seen the change.
  expect(press({ detail: 3, time: 260 })).toBe(expected);
  expect(press({ detail: 4, time: 800 })).toBe(true);
});

test.each([
  [{ time: 300 }, false],
  [{ time: 300, clientX: 10 }, false],
  [{ time: 300, clientX: 30 }, true],
  [{ time: 500 }, true],
  // Chromium also counts the taps of longer series.
  [{ time: 500, detail: 2 }, true],
  // A screen reader has caused this click.
  [{ time: 300, detail: 0 }, true],
])('after a tap has replaced the button, the tap %j has an effect: %s', (secondTap, expected) => {
  expect(press({ pointerType: 'touch' })).toBe(true);
  replaceRow('')();
  expect(press({ pointerType: 'touch', ...secondTap })).toBe(expected);
});

test.each([
  ['mouse', ['pointerdown', 'pointercancel', 'pointerup']],
  ['touch', ['pointerdown', 'pointercancel']],
] as const)('with a %s, a press that is stopped cancels gestures', (pointerType, expectedEvents) => {
  press({ pointerType });
  replaceRow('')();
  press({ pointerType, detail: 2 });
  expect(receivedEvents).toEqual(expectedEvents);
});
