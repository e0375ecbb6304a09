import { getKeyScrollDistance, getWheelScrollDistance, isKeyUsedByControl } from './scrollInput';

const NO_MODIFIERS = { ctrlKey: false, altKey: false, metaKey: false, shiftKey: false };

test.each([
  ['ArrowDown', {}, 40],
  ['PageUp', {}, -900],
  [' ', {}, 900],
  [' ', { shiftKey: true }, -900],
  ['Home', {}, -Infinity],
  ['ArrowDown', { shiftKey: true }, 0],
  ['ArrowUp', { altKey: true }, 0],
  ['End', { ctrlKey: true }, 0],
  ['Enter', {}, 0],
])('the key "%s" with %j scrolls by %d pixels', (key, modifiers, distance) =>
  expect(getKeyScrollDistance({ ...NO_MODIFIERS, key, ...modifiers }, 1000)).toBe(distance),
);

test.each([
  ['a mouse wheel', { deltaY: 100 }, 100],
  ['a wheel that counts lines', { deltaY: -3, deltaMode: 1 }, -60],
  ['a wheel that counts pages', { deltaY: 1, deltaMode: 2 }, 1000],
  ['a sideways swipe on a trackpad', { deltaX: -30, deltaY: 12 }, 0],
  ['a wheel with Shift', { deltaY: 100, shiftKey: true }, 0],
  ['a wheel with Ctrl', { deltaY: 100, ctrlKey: true }, 0],
])('%s (%j) scrolls down by %d pixels', (_title, event, distance) =>
  expect(getWheelScrollDistance({ ...NO_MODIFIERS, deltaX: 0, deltaMode: 0, ...event }, 1000)).toBe(distance),
);

test.each([
  ['<input type="search">', 'ArrowDown Home space'],
  ['<input type="range">', 'ArrowDown PageDown Home space'],
  ['<textarea></textarea>', 'ArrowDown PageDown Home space'],
  ['<button></button>', 'space'],
  ['<a href="/"></a>', ''],
])('%s uses these keys: %s', (html, usedKeys) => {
  document.body.innerHTML = html;
  const control = document.body.firstElementChild as Element;
  const keys = ['ArrowDown', 'PageDown', 'Home', ' '].filter((key) => isKeyUsedByControl(control, key));
  expect(keys.join(' ').replace(/ $/, 'space').trim()).toBe(usedKeys);
});
