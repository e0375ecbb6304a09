/** The same distance as in Chromium, in pixels. */
const ARROW_KEY_DISTANCE = 40;
/** The part of the visible height that Page Down scrolls. The rest stays visible, so that the user can read on. */
const PAGE_SHARE = 0.9;
const LINE_HEIGHT = 20;

type ModifierKeys = Pick<KeyboardEvent, 'ctrlKey' | 'altKey' | 'metaKey' | 'shiftKey'>;

/** With these keys, browsers zoom, navigate or move the text cursor. */
const hasModifierKey = ({ ctrlKey, altKey, metaKey }: ModifierKeys) => ctrlKey || altKey || metaKey;

/** Returns how many pixels a key scrolls down, or 0 if it doesn't scroll. `Infinity` scrolls to the end. */
export function getKeyScrollDistance(
  event: Pick<KeyboardEvent, 'key'> & ModifierKeys,
  visibleHeight: number,
) {
  const { key, shiftKey } = event;
  if (hasModifierKey(event) || (shiftKey && key !== ' ')) return 0;
  const pageDistance = Math.round(PAGE_SHARE * visibleHeight);
  const distances: Record<string, number> = {
    ArrowDown: ARROW_KEY_DISTANCE,
    ArrowUp: -ARROW_KEY_DISTANCE,
    PageDown: pageDistance,
    PageUp: -pageDistance,
    ' ': shiftKey ? -pageDistance : pageDistance,
    End: Number.POSITIVE_INFINITY,
    Home: Number.NEGATIVE_INFINITY,
  };
  return distances[key] ?? 0;
}

/** Returns how many pixels a turn of the mouse wheel scrolls down, or 0 if it scrolls sideways or zooms. */
export function getWheelScrollDistance(
  event: Pick<WheelEvent, 'deltaX' | 'deltaY' | 'deltaMode'> & ModifierKeys,
  visibleHeight: number,
) {
  // Read `deltaMode` last. Otherwise Firefox counts in lines instead of pixels, which is less exact.
  const { deltaX, deltaY, deltaMode } = event;
  if (hasModifierKey(event) || event.shiftKey || Math.abs(deltaX) >= Math.abs(deltaY)) return 0;
  return deltaY * ([1, LINE_HEIGHT, visibleHeight][deltaMode] ?? 1);
}

/** Fields and players that use all keys, even Page Down. */
const KEY_CONTROLS = 'textarea, select, [type="range"], [contenteditable], audio, video';

/**
 * Returns whether the browser uses a key for the focused control. Keys that our own controls use aren't included: their
 * handlers call `preventDefault`.
 */
export const isKeyUsedByControl = (control: Element, key: string) =>
  control.matches(
    key === 'PageDown' || key === 'PageUp'
      ? KEY_CONTROLS
      : `${KEY_CONTROLS}, input${key === ' ' ? ', button, summary' : ''}`,
  );
