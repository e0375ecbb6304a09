import { useLayoutEffect, useState } from 'react';
import { type FocusTarget, focusTargets, restoreFocus } from '../basics/focusRecovery';
import { getLayers, getTopLayer, type OpenLayer } from './layers';

const elementOf = ({ view }: OpenLayer) => view.current as unknown as HTMLElement;

const covered = new Set<HTMLElement>();

/** What lies beneath a layer can't be pressed, reached by key or read out. Toasts are never covered. */
function cover() {
  const beneath = new Set<HTMLElement>();
  for (const layer of getLayers())
    for (let next = elementOf(layer).previousElementSibling; next; next = next.previousElementSibling)
      if (next instanceof HTMLElement && !next.hasAttribute('aria-live')) beneath.add(next);
  for (const element of covered) if (!beneath.has(element)) setCovered(element, false);
  for (const element of beneath) if (!covered.has(element)) setCovered(element, true);
}

function setCovered(element: HTMLElement, isCovered: boolean) {
  element.inert = isCovered;
  // For browsers that don't know `inert` yet.
  if (isCovered) element.setAttribute('aria-hidden', 'true');
  else element.removeAttribute('aria-hidden');
  covered[isCovered ? 'add' : 'delete'](element);
}

function onKeyDown(event: KeyboardEvent) {
  const top = event.key === 'Escape' && !event.isComposing && getTopLayer();
  if (!top) return;
  event.preventDefault();
  top.onBack();
}

/** Gives a layer the focus until it goes, and then gives that back. Keys go to the topmost one. */
export function useModalBehavior(layer: OpenLayer) {
  /** What had the focus before. */
  const [opener] = useState<FocusTarget>(() => ({ element: document.activeElement }));

  useLayoutEffect(() => {
    const element = elementOf(layer);
    // Before anything inside it or around it hears of the key. Once added, it stays the same one.
    document.addEventListener('keydown', onKeyDown, true);
    focusTargets.add(opener);
    cover();
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });

    return () => {
      const hadFocus = element.contains(document.activeElement) || document.activeElement === document.body;
      cover();
      // A layer that was opened from this one can't go back to it.
      for (const holder of focusTargets)
        if (element.contains(holder.element)) holder.element = opener.element;
      // At the end of the update React gives the focus back to a layer that stays in the page.
      queueMicrotask(() => {
        const { activeElement } = document;
        if (hadFocus && (activeElement === document.body || element.contains(activeElement)))
          restoreFocus(opener);
        focusTargets.delete(opener);
      });
    };
  }, [layer, opener]);
  return {};
}
