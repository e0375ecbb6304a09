import { type RefObject, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { View } from 'react-native';

/**
 * Returns the screens below the one that contains `element`. React Navigation only hides them from screen readers: the
 * keyboard can still reach them.
 */
function getCoveredScreens(element: HTMLElement) {
  const isHidden = (candidate: Element | null) => candidate?.getAttribute('aria-hidden') === 'true';
  let screen: HTMLElement | null = element;
  while (screen && !isHidden(screen.previousElementSibling)) screen = screen.parentElement;
  const coveredScreens: HTMLElement[] = [];
  for (let sibling = screen?.previousElementSibling; sibling; sibling = sibling.previousElementSibling)
    if (sibling instanceof HTMLElement) coveredScreens.push(sibling);
  return coveredScreens;
}

/** Keeps the keyboard focus inside a transparent screen, and calls `close` when the user presses Escape. */
export function useFocusTrap(viewRef: RefObject<View | null>, isFocused: () => boolean, close: () => void) {
  useLayoutEffect(() => {
    const element = viewRef.current as unknown as HTMLElement;
    const coveredScreens = getCoveredScreens(element);
    for (const screen of coveredScreens) screen.inert = true;
    element.focus({ preventScroll: true });
    return () => {
      for (const screen of coveredScreens) screen.inert = false;
    };
  }, [viewRef]);

  const handleKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.repeat || event.isComposing || event.defaultPrevented) return;
    if (!isFocused()) return;
    event.preventDefault();
    event.stopPropagation();
    close();
  });
  useEffect(() => {
    const listener = (event: KeyboardEvent) => handleKeyDown(event);
    window.addEventListener('keydown', listener);
    return () => window.removeEventListener('keydown', listener);
  }, []);
}
