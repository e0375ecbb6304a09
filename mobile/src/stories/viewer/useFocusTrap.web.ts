import { type RefObject, useEffect, useEffectEvent, useLayoutEffect } from 'react';
import type { View } from 'react-native';

/** The screens under the one around an element. The navigator hides them from screen readers alone. */
function beneath(element: HTMLElement) {
  const isHidden = (sibling: Element | null) => sibling?.getAttribute('aria-hidden') === 'true';
  let screen: HTMLElement | null = element;
  while (screen && !isHidden(screen.previousElementSibling)) screen = screen.parentElement;
  const found: HTMLElement[] = [];
  for (let next = screen?.previousElementSibling; next; next = next.previousElementSibling)
    if (next instanceof HTMLElement) found.push(next);
  return found;
}

/** Keeps the keyboard in a screen through which others can be seen. Escape closes it. */
export function useFocusTrap(view: RefObject<View | null>, isFocused: () => boolean, close: () => void) {
  useLayoutEffect(() => {
    const element = view.current as unknown as HTMLElement;
    const screens = beneath(element);
    for (const screen of screens) screen.inert = true;
    element.focus({ preventScroll: true });
    return () => {
      for (const screen of screens) screen.inert = false;
    };
  }, [view]);

  const handleKeyDown = useEffectEvent((event: KeyboardEvent) => {
    if (event.key !== 'Escape' || event.repeat || event.isComposing || event.defaultPrevented) return;
    if (!isFocused()) return;
    event.preventDefault();
    event.stopPropagation();
    close();
  });
  useEffect(() => {
    const listen = (event: KeyboardEvent) => handleKeyDown(event);
    window.addEventListener('keydown', listen);
    return () => window.removeEventListener('keydown', listen);
  }, []);
}
