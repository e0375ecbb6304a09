import { type CoveringLayer, coverEntries, useInFront } from '@mirvela/navigation';
import { useEffectEvent, useLayoutEffect, useState } from 'react';
import { giveBack, type Holder, holders } from '../basics/focus';
import type { OnTop } from './layerProps';

type Open = CoveringLayer & {
  element: HTMLElement;
  /** What had the focus before, and gets it back. */
  opener: Holder;
  inFront: () => boolean;
  isShown: () => boolean;
};

/** The layers that are open, the last opened at the end. */
const open: Open[] = [];
/** The layers of the app lie above those of its screens. */
const isOfApp = ({ element }: Open) => element.parentElement === document.body;

const covered = new Set<HTMLElement>();

/** What lies beneath a layer can't be pressed, reached by key or read out. Toasts are never covered. */
function cover() {
  const beneath = new Set<HTMLElement>();
  for (const { element } of open)
    for (let next = element.previousElementSibling; next; next = next.previousElementSibling)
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

const onTop = () => open.findLast(isOfApp) ?? open.findLast(({ inFront }) => inFront());

function onKeyDown(event: KeyboardEvent) {
  const top = event.key === 'Escape' && !event.isComposing && onTop();
  if (!top) return;
  event.preventDefault();
  top.back();
}

/** What the browser's back button closes before it leaves the screen, as on phones. */
const layersInFront = () =>
  [...open.filter((one) => !isOfApp(one) && one.inFront()), ...open.filter(isOfApp)].filter((one) =>
    one.isShown(),
  );

/** Makes a layer the one that has focus and keys until it goes, and then gives the focus back. */
export function useOnTop({ layer, shown, onBack }: OnTop) {
  const [opener] = useState<Holder>(() => ({ element: document.activeElement }));
  const inFront = useInFront();
  const isInFront = useEffectEvent(() => inFront());
  const isShown = useEffectEvent(() => shown);
  const back = useEffectEvent(onBack);

  useLayoutEffect(() => {
    const element = layer.current as unknown as HTMLElement;
    const entry: Open = {
      element,
      opener,
      inFront: () => isInFront(),
      isShown: () => isShown(),
      back: () => back(),
      waits: () => open.includes(entry) && isShown() && !isOfApp(entry) && !isInFront(),
    };
    // Before anything inside it or around it hears of the key.
    if (!open.length) document.addEventListener('keydown', onKeyDown, true);
    open.push(entry);
    holders.add(opener);
    cover();
    if (!element.contains(document.activeElement)) element.focus({ preventScroll: true });

    return () => {
      const hadFocus = element.contains(document.activeElement) || document.activeElement === document.body;
      open.splice(open.indexOf(entry), 1);
      if (!open.length) document.removeEventListener('keydown', onKeyDown, true);
      cover();
      // A layer that was opened from this one can't go back to it.
      for (const { opener: other } of open)
        if (element.contains(other.element)) other.element = opener.element;
      // At the end of the update React gives the focus back to a layer that stays in the page.
      queueMicrotask(() => {
        const { activeElement } = document;
        if (hadFocus && (activeElement === document.body || element.contains(activeElement)))
          giveBack(opener);
        holders.delete(opener);
      });
    };
  }, [layer, opener]);

  useLayoutEffect(() => {
    coverEntries(layersInFront);
    // Also when it goes without a movement.
    return () => coverEntries(layersInFront);
  }, [shown]);
  return {};
}
