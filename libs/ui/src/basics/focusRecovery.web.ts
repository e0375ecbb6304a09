/*
 * When the focused element is removed, the browser moves the focus to the top of the page. Keyboard and screen reader
 * users then have to start over. This module focuses the element that replaces the removed one, as soon as it exists.
 */

/** An element that is focused now or will be focused again later. */
export type FocusTarget = {
  element: Element | null;
  /** Where the element was in the page. Only set after it was removed. */
  positionBeforeRemoval?: PositionBeforeRemoval;
};
type PositionBeforeRemoval = { parent: Element; previousSibling: Node | null };

/** The focus never moves out of the region that contained the removed element, such as a screen or a dialog. */
export const FOCUS_REGION_SELECTOR = 'main, header, [role="dialog"]';
const INACCESSIBLE_SELECTOR = '[inert], [aria-hidden="true"]';
const FOCUSABLE_SELECTOR = 'a[href], button, input, textarea, [role][tabindex]';

const lastFocusTarget: FocusTarget = { element: null };
/** Elements that are tracked: the last focused one, and those that opened the current screens and dialogs. */
export const trackedFocusTargets = new Set([lastFocusTarget]);
/** Whether the last focus came from a finger or a mouse, not from the keyboard. */
let isLastFocusFromPointer = false;

const isNothingFocused = () => !document.activeElement || document.activeElement === document.body;

/** Finds the position of a removed node. If its parent was removed too, finds the position of the parent. */
function findPositionBeforeRemoval(
  removedNode: Node,
  records: MutationRecord[],
): PositionBeforeRemoval | undefined {
  const findRemovalRecord = (node: Node) =>
    records.findLast(({ removedNodes }) => [...removedNodes].some((removed) => removed.contains(node)));
  const removalRecord = findRemovalRecord(removedNode);
  if (!(removalRecord?.target instanceof Element)) return undefined;
  const { target: parent } = removalRecord;
  if (!parent.isConnected) return findPositionBeforeRemoval(parent, records);
  let { previousSibling } = removalRecord;
  // The sibling may have been removed as well: continue with the one before it.
  while (previousSibling && previousSibling.parentNode !== parent)
    previousSibling = findRemovalRecord(previousSibling)?.previousSibling ?? null;
  return { parent, previousSibling };
}

const canReceiveFocus = (element: HTMLElement) =>
  element.tabIndex >= 0 &&
  !element.matches(':disabled, [aria-disabled="true"]') &&
  !element.closest(INACCESSIBLE_SELECTOR) &&
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible';

/**
 * Finds the element to focus instead of a removed one. In this order:
 * 1. an element with the same id, because it is the same control rendered again;
 * 2. the next control after the removed position, or else the nearest one before it;
 * 3. the text that says that a list is empty.
 */
function findElementToFocus(
  removedElement: Element | null,
  { parent, previousSibling }: PositionBeforeRemoval,
): HTMLElement | undefined {
  const focusRegion = parent.closest(FOCUS_REGION_SELECTOR);
  const recreatedElement =
    removedElement?.id && focusRegion?.querySelector<HTMLElement>(`#${CSS.escape(removedElement.id)}`);
  if (recreatedElement && canReceiveFocus(recreatedElement)) return recreatedElement;
  // Search the parent first, then its ancestors up to the region.
  let ancestor: Element | null = parent;
  let precedingNode: Node | null = previousSibling?.parentNode === parent ? previousSibling : null;
  while (ancestor && focusRegion?.contains(ancestor)) {
    const controls = [...ancestor.querySelectorAll<HTMLElement>(FOCUSABLE_SELECTOR)].filter(canReceiveFocus);
    const followingControls = controls.filter(
      (control) =>
        !precedingNode || precedingNode.compareDocumentPosition(control) === Node.DOCUMENT_POSITION_FOLLOWING,
    );
    // Avoid controls with `lowFocusPriorityProps` if another control follows.
    const replacement =
      followingControls.find(({ dataset }) => dataset.focus !== 'avoid') ??
      followingControls[0] ??
      controls.at(-1);
    if (replacement) return replacement;
    precedingNode = ancestor;
    ancestor = ancestor.parentElement;
  }
  return focusRegion?.querySelector<HTMLElement>('[data-focus="empty"]') ?? undefined;
}

function setLastFocused(element: Element | null, positionBeforeRemoval?: PositionBeforeRemoval) {
  lastFocusTarget.element = element;
  lastFocusTarget.positionBeforeRemoval = positionBeforeRemoval;
}

/**
 * Focuses the last focused element or its replacement. If neither exists yet, `handleMutations` tries again after
 * the next change of the page's elements.
 */
function focusLastElementOrReplacement() {
  const { element, positionBeforeRemoval } = lastFocusTarget;
  const target = positionBeforeRemoval
    ? findElementToFocus(element, positionBeforeRemoval)
    : (element as HTMLElement | null);
  // Don't focus a text field after a touch: on phones this would open the on-screen keyboard.
  if (positionBeforeRemoval && isLastFocusFromPointer && target?.matches('input, textarea'))
    setLastFocused(null);
  else target?.focus({ preventScroll: true });
}

function handleMutations(records: MutationRecord[]) {
  for (const focusTarget of trackedFocusTargets) {
    const trackedElement = focusTarget.positionBeforeRemoval?.parent ?? focusTarget.element;
    if (!trackedElement || trackedElement.isConnected) continue;
    focusTarget.positionBeforeRemoval = findPositionBeforeRemoval(trackedElement, records);
    if (!focusTarget.positionBeforeRemoval) focusTarget.element = null;
  }
  if (
    lastFocusTarget.positionBeforeRemoval &&
    isNothingFocused() &&
    !lastFocusTarget.positionBeforeRemoval.parent.closest(INACCESSIBLE_SELECTOR)
  )
    focusLastElementOrReplacement();
}

/**
 * Browsers remove the focus from a button when it gets disabled. This removes the `disabled` attribute and focuses
 * the button again. `aria-disabled` remains, so screen readers still announce the button as disabled.
 */
function keepFocusOnDisabledButton(button: HTMLButtonElement) {
  button.disabled = false;
  button.focus({ preventScroll: true });
}

let observer: MutationObserver | undefined;

export function startFocusRecovery() {
  observer = new MutationObserver(handleMutations);
  observer.observe(document.body, { childList: true, subtree: true });
  document.addEventListener('focusin', ({ target }) => {
    setLastFocused(target as Element);
    isLastFocusFromPointer = !(target as Element).matches(':focus-visible');
  });
  // When the user removes the focus, there is nothing to restore. Some browsers also send `focusout` just before they
  // remove a focused element. The microtask runs after the removal, so `isConnected` distinguishes the two cases.
  document.addEventListener('focusout', ({ target }) =>
    queueMicrotask(() => {
      if (!(target as Element).isConnected || !isNothingFocused()) return;
      if (target instanceof HTMLButtonElement && target.disabled) keepFocusOnDisabledButton(target);
      else setLastFocused(null);
    }),
  );
  // The user continues elsewhere, so don't move the focus to a replacement that appears later.
  document.addEventListener(
    'pointerdown',
    () => lastFocusTarget.positionBeforeRemoval && setLastFocused(null),
    true,
  );
}

/** Focuses an element of `trackedFocusTargets` again, or the element that has replaced it. */
export function restoreFocus(focusTarget: FocusTarget) {
  // The observer reports page changes with a delay. Process the pending ones first, so that `positionBeforeRemoval` is
  // current.
  handleMutations(observer?.takeRecords() ?? []);
  setLastFocused(focusTarget.element, focusTarget.positionBeforeRemoval);
  focusLastElementOrReplacement();
}
