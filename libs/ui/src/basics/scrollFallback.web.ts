import { isFingerMainPointer } from '@mirvela/core';
import { getKeyScrollDistance, getWheelScrollDistance, isKeyUsedByControl } from './scrollInput';

/*
 * Browsers scroll only what is below the mouse pointer or contains the focus. Beside the content, over headers and
 * bars, and right after a screen has opened, there is nothing to scroll. This module then scrolls what is in the middle
 * of the window: the page, or the sheet or dialog above it.
 */

/** If one of these is in the middle of the window, the page around it scrolls instead of its value or text. */
const SCROLLABLE_CONTROLS = '[role="slider"], textarea';
/** The time in which the remaining distance of a smooth scroll shrinks to about a third. */
const SCROLL_TIME_MS = 40;

function findScrollContainer(start: Element | null) {
  let element = start;
  while (
    element &&
    !(element.scrollHeight > element.clientHeight && /auto|scroll/.test(getComputedStyle(element).overflowY))
  )
    element = element.parentElement;
  return element;
}

/**
 * Returns what to scroll after an event, or null if the browser itself scrolls something around the event's target. On
 * phones, only a finger scrolls.
 */
function findFallbackContainer(eventTarget: Element) {
  if (isFingerMainPointer() || findScrollContainer(eventTarget)) return null;
  const centerElement = document.elementFromPoint(window.innerWidth / 2, window.innerHeight / 2);
  return findScrollContainer(centerElement?.closest(SCROLLABLE_CONTROLS)?.parentElement ?? centerElement);
}

let scrollContainer: Element | undefined;
/** The part of a smooth scroll that hasn't happened yet, in whole pixels. */
let remainingDistance = 0;
let lastFrameTime = 0;

function scrollInNextFrame() {
  requestAnimationFrame(() => {
    const now = performance.now();
    const share = matchMedia('(prefers-reduced-motion: reduce)').matches
      ? 1
      : 1 - Math.exp((lastFrameTime - now) / SCROLL_TIME_MS);
    const distance = Math.sign(remainingDistance) * Math.ceil(Math.abs(remainingDistance) * share);
    lastFrameTime = now;
    remainingDistance -= distance;
    if (scrollContainer) scrollContainer.scrollTop += distance;
    if (remainingDistance) scrollInNextFrame();
  });
}

/**
 * Scrolls smoothly. The browser's own smooth scrolling isn't usable here: each call starts slowly again, so a held key
 * would hardly move the page.
 */
function scroll(container: Element, distance: number) {
  if (!distance) return;
  // Lists must notice that the user scrolls: see `listenForUserScroll`.
  container.dispatchEvent(new WheelEvent('wheel', { deltaY: Math.sign(distance) }));
  const isScrolling = remainingDistance !== 0;
  if (container !== scrollContainer) remainingDistance = 0;
  scrollContainer = container;
  const { scrollTop, scrollHeight, clientHeight } = container;
  const maxDistance = scrollHeight - clientHeight - scrollTop;
  remainingDistance = Math.round(Math.max(-scrollTop, Math.min(remainingDistance + distance, maxDistance)));
  if (isScrolling) return;
  lastFrameTime = performance.now();
  scrollInNextFrame();
}

function handleWheel(event: WheelEvent) {
  const container = !event.defaultPrevented && findFallbackContainer(event.target as Element);
  if (container) scroll(container, getWheelScrollDistance(event, container.clientHeight));
}

let lastPressedElement: Element | null = null;

function handleKeyDown(event: KeyboardEvent) {
  const { target } = event;
  if (!(target instanceof Element) || event.isComposing || isKeyUsedByControl(target, event.key)) return;
  const isNothingFocused = target === document.body;
  // Without a focused element, browsers scroll what the user has clicked last.
  const container = findFallbackContainer((isNothingFocused && lastPressedElement) || target);
  const distance = container && getKeyScrollDistance(event, container.clientHeight);
  if (!distance) return;
  if (isNothingFocused) {
    // Firefox would also scroll the container of the selected text.
    event.preventDefault();
    scroll(container, distance);
  }
  // Wait for the key handlers of the focused control. Don't listen in the bubbling phase instead: text fields and
  // dialogs stop the propagation of all keys.
  else setTimeout(() => event.defaultPrevented || scroll(container, distance));
}

/** Lets the mouse wheel and the keyboard scroll the visible content, wherever the pointer and the focus are. */
export function startScrollFallback() {
  window.addEventListener('wheel', handleWheel, { passive: true });
  window.addEventListener('keydown', handleKeyDown, true);
  window.addEventListener(
    'mousedown',
    ({ target }) => {
      lastPressedElement = target as Element;
    },
    true,
  );
}
