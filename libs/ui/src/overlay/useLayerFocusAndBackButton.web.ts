import { useLayoutEffect, useState } from 'react';
import { type FocusTarget, restoreFocus, trackedFocusTargets } from '../basics/focusRecovery';
import { getFocusedLayer, getLayers, type OpenLayer } from './layers';

const getElement = ({ viewRef }: OpenLayer) => viewRef.current as unknown as HTMLElement;

const inertElements = new Set<HTMLElement>();

/**
 * Makes everything below a layer and the content of a closing layer inert, so that it can't be clicked, focused or read
 * by screen readers. Toasts stay usable: they are recognised by `aria-live`.
 */
function updateInertElements() {
  const nextInertElements = new Set<Element>();
  for (const layer of getLayers()) {
    const element = getElement(layer);
    if (!layer.isVisible()) for (const child of element.children) nextInertElements.add(child);
    for (let sibling = element.previousElementSibling; sibling; sibling = sibling.previousElementSibling)
      if (!sibling.hasAttribute('aria-live')) nextInertElements.add(sibling);
  }
  for (const element of inertElements) if (!nextInertElements.has(element)) setInert(element, false);
  for (const element of nextInertElements)
    if (element instanceof HTMLElement && !inertElements.has(element)) setInert(element, true);
}

function setInert(element: HTMLElement, isInert: boolean) {
  element.inert = isInert;
  // Browsers without `inert` need this to hide the element from screen readers.
  if (isInert) element.setAttribute('aria-hidden', 'true');
  else element.removeAttribute('aria-hidden');
  inertElements[isInert ? 'add' : 'delete'](element);
}

function onKeyDown(event: KeyboardEvent) {
  const topLayer = event.key === 'Escape' && !event.isComposing && getFocusedLayer();
  if (!topLayer) return;
  event.preventDefault();
  topLayer.onBack();
}

/**
 * Moves the focus into a layer, and back to the earlier element when the layer unmounts. Lets the topmost layer handle
 * the Escape key, which replaces the back button of phones.
 */
export function useLayerFocusAndBackButton(layer: OpenLayer, isVisible: boolean) {
  /** The element that had the focus before the layer opened, usually the button that opened it. */
  const [previousFocusTarget] = useState<FocusTarget>(() => ({ element: document.activeElement }));

  useLayoutEffect(() => {
    updateInertElements();
    const element = getElement(layer);
    // Take the focus from a button of a closing layer before the browser does. Otherwise the focus would leave the layer.
    if (!isVisible && element.contains(document.activeElement)) element.focus({ preventScroll: true });
  }, [layer, isVisible]);

  useLayoutEffect(() => {
    const element = getElement(layer);
    // `true` makes the browser call this listener before those of the focused element. The listener is never removed,
    // because it does nothing while no layer is open. Browsers ignore it if it is added again.
    document.addEventListener('keydown', onKeyDown, true);
    trackedFocusTargets.add(previousFocusTarget);
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });

    return () => {
      const hadFocus = element.contains(document.activeElement) || document.activeElement === document.body;
      updateInertElements();
      // This layer unmounts, but a layer that was opened from it may still be open. When that layer closes, it must
      // focus the element that had the focus before this layer opened.
      for (const focusTarget of trackedFocusTargets)
        if (element.contains(focusTarget.element)) focusTarget.element = previousFocusTarget.element;
      // React restores the previous focus at the end of each update. Wait for that, because it would undo this change.
      queueMicrotask(() => {
        const { activeElement } = document;
        if (hadFocus && (activeElement === document.body || element.contains(activeElement)))
          restoreFocus(previousFocusTarget);
        trackedFocusTargets.delete(previousFocusTarget);
      });
    };
  }, [layer, previousFocusTarget]);

  return {};
}
