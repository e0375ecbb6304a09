import { FOCUS_REGION_SELECTOR } from './focusRecovery';

/*
 * Many users double-click everything. The first click can open a screen, a sheet or another button at the same place.
 * Without this module, the second click would press what has appeared there. The same applies to taps.
 */

/** The largest distance and the longest pause between the taps of a double tap. Chromium uses the same values. */
const MAX_DISTANCE = 20;
const MAX_PAUSE_MS = 400;
const CONTROL_SELECTOR = 'a, button, input, textarea, [tabindex]';

type Click = {
  x: number;
  y: number;
  time: number;
  /** What was at this place before the click. */
  control: Element | null;
  controlName?: string | null;
  /** The screen, header or dialog that contains the control. */
  region?: Element | null;
  /** All controls that existed before the click. */
  existingControls: WeakSet<Element>;
};

/** The last click that wasn't stopped. */
let lastClick: Click | undefined;
let lastPointerDown: PointerEvent | undefined;
const isTouch = () => lastPointerDown?.pointerType === 'touch';

const findControl = (x: number, y: number) =>
  document.elementFromPoint(x, y)?.closest(CONTROL_SELECTOR) ?? null;
const getName = (control: Element | null) => control?.getAttribute('aria-label') ?? control?.textContent;

function createClick({ clientX: x, clientY: y, timeStamp: time }: MouseEvent): Click {
  const control = findControl(x, y);
  return {
    x,
    y,
    time,
    control,
    controlName: getName(control),
    region: control?.closest(FOCUS_REGION_SELECTOR),
    existingControls: new WeakSet(document.querySelectorAll(CONTROL_SELECTOR)),
  };
}

/** Returns whether an event belongs to a press that quickly follows the last click at the same place. */
function isRepeatedPress({ type, detail, clientX, clientY }: MouseEvent, { x, y, time }: Click) {
  if (Math.hypot(clientX - x, clientY - y) > MAX_DISTANCE) return false;
  const isSoonEnough = Number(lastPointerDown?.timeStamp) - time < MAX_PAUSE_MS;
  // Browsers count quick clicks in `detail`. It is 0 if a key, a screen reader or a script has caused the click. Safari
  // on iPhones doesn't count taps.
  if (isTouch()) return isSoonEnough && (detail > 0 || type === 'pointerup');
  // The user's settings decide how fast a double click must be.
  return detail === 2 || (isSoonEnough && detail > 2);
}

/** Returns whether something else is now at the place of the click. */
function isControlReplaced({ x, y, control, controlName, region, existingControls }: Click) {
  const currentControl = findControl(x, y);
  if (currentControl === control) return false;
  if (!currentControl || getName(currentControl) !== controlName || !region?.contains(currentControl))
    return true;
  // This is the same control, rendered again, or the same control of the next story. But if the click has removed a
  // row of a list, it is the control of the next row.
  return !control?.isConnected && existingControls.has(currentControl);
}

function handlePress(event: MouseEvent) {
  const { type, detail, target } = event;
  if (lastClick && isRepeatedPress(event, lastClick) && isControlReplaced(lastClick)) {
    event.stopPropagation();
    event.preventDefault();
    // Some controls react to gestures instead of clicks, for example the days of a calendar.
    if (type === (isTouch() ? 'pointerup' : 'mousedown'))
      target?.dispatchEvent(new PointerEvent('pointercancel', lastPointerDown));
  } else if (type === 'click' && detail > 0) lastClick = createClick(event);
}

export function startDoubleClickFilter() {
  window.addEventListener(
    'pointerdown',
    (event) => {
      lastPointerDown = event;
    },
    true,
  );
  // The map zooms in after a `dblclick`.
  for (const eventName of ['pointerup', 'mousedown', 'click', 'dblclick'] as const)
    window.addEventListener(eventName, handlePress, true);
}
