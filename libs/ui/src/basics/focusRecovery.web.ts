/*
 * A browser forgets the focus when what has it leaves the page, and keyboard and screen reader begin at the top again.
 * Here what takes its place takes its focus: at once, or as soon as it has come.
 */

/** What has the focus or gets it back. Once that has left the page, its place stands for it. */
export type FocusTarget = { element: Element | null; place?: Place };
type Place = { parent: Element; previous: Node | null };

/** Nothing takes the place of what was in a screen or a layer from outside it. */
const AROUND = 'main, header, [role="dialog"]';
const COVERED = '[inert], [aria-hidden="true"]';
const REACHABLE = 'a[href], button, input, textarea, [role][tabindex]';

const focused: FocusTarget = { element: null };
/** Besides what has the focus, all that is to get it back. */
export const focusTargets = new Set([focused]);
/** She pressed it with a finger or a mouse. */
let isTouched = false;

const isFree = () => !document.activeElement || document.activeElement === document.body;

/** Where a node stood, read from what has happened to the page since. */
function placeOf(lost: Node, records: MutationRecord[]): Place | undefined {
  const removalOf = (node: Node) =>
    records.findLast(({ removedNodes }) => [...removedNodes].some((removed) => removed.contains(node)));
  const removal = removalOf(lost);
  if (!(removal?.target instanceof Element)) return undefined;
  const { target: parent } = removal;
  if (!parent.isConnected) return placeOf(parent, records);
  let previous = removal.previousSibling;
  while (previous && previous.parentNode !== parent) previous = removalOf(previous)?.previousSibling ?? null;
  return { parent, previous };
}

const isReachable = (element: HTMLElement) =>
  element.tabIndex >= 0 &&
  !element.matches(':disabled, [aria-disabled="true"]') &&
  !element.closest(COVERED) &&
  element.getClientRects().length > 0 &&
  getComputedStyle(element).visibility === 'visible';

/**
 * What has its id by now. Else what can be pressed where it stood, what follows it, or what comes before. Where nothing
 * is left to press, what says so.
 */
function heirOf(lost: Element | null, { parent, previous }: Place): HTMLElement | undefined {
  const end = parent.closest(AROUND);
  const itself = lost?.id && end?.querySelector<HTMLElement>(`#${CSS.escape(lost.id)}`);
  if (itself && isReachable(itself)) return itself;
  let within: Element | null = parent;
  let before: Node | null = previous?.parentNode === parent ? previous : null;
  while (within && end?.contains(within)) {
    const found = [...within.querySelectorAll<HTMLElement>(REACHABLE)].filter(isReachable);
    const following = found.filter(
      (one) => !before || before.compareDocumentPosition(one) === Node.DOCUMENT_POSITION_FOLLOWING,
    );
    const heir = following.find(({ dataset }) => dataset.focus !== 'last') ?? following[0] ?? found.at(-1);
    if (heir) return heir;
    before = within;
    within = within.parentElement;
  }
  return end?.querySelector<HTMLElement>('[data-focus="empty"]') ?? undefined;
}

function hold(element: Element | null, place?: Place) {
  focused.element = element;
  focused.place = place;
}

/** Puts the focus where it was. A place in which nothing can be pressed yet waits. */
function restore() {
  const { element, place } = focused;
  const heir = place ? heirOf(element, place) : (element as HTMLElement | null);
  // A field that she hasn't pressed would open the keyboard of her phone.
  if (place && isTouched && heir?.matches('input, textarea')) hold(null);
  else heir?.focus({ preventScroll: true });
}

function follow(records: MutationRecord[]) {
  for (const holder of focusTargets) {
    const lost = holder.place?.parent ?? holder.element;
    if (!lost || lost.isConnected) continue;
    holder.place = placeOf(lost, records);
    if (!holder.place) holder.element = null;
  }
  if (focused.place && isFree() && !focused.place.parent.closest(COVERED)) restore();
}

/** Browsers take the focus from a button that gets disabled. It keeps it, and its role goes on to say what it is. */
function refocus(button: HTMLButtonElement) {
  button.disabled = false;
  button.focus({ preventScroll: true });
}

let observer: MutationObserver | undefined;

/** Watches over the focus of the page from now on. */
export function startFocusRecovery() {
  observer = new MutationObserver(follow);
  observer.observe(document.body, { childList: true, subtree: true });
  document.addEventListener('focusin', ({ target }) => {
    hold(target as Element);
    isTouched = !(target as Element).matches(':focus-visible');
  });
  // She has left it by herself. Some browsers tell of an element that goes while it is still there.
  document.addEventListener('focusout', ({ target }) =>
    queueMicrotask(() => {
      if (!(target as Element).isConnected || !isFree()) return;
      if (target instanceof HTMLButtonElement && target.disabled) refocus(target);
      else hold(null);
    }),
  );
  document.addEventListener('pointerdown', () => focused.place && hold(null), true);
}

/** Gives the focus back to one of the holders, or to what has taken its place by now. */
export function restoreFocus(holder: FocusTarget) {
  follow(observer?.takeRecords() ?? []);
  hold(holder.element, holder.place);
  restore();
}
