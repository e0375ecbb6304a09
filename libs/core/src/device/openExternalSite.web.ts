import { isWebUrl } from './urls';

/** After so many seconds the way there may have ended without a word. A slow site still comes. */
const PATIENCE = 30;

/** Another site may still come in the place of this page. */
let isExpected = false;
let pictures = 0;

/** Safari loads nothing while another site is on its way, not even what the page holds itself. */
function tryToLoad(loaded: () => void, refused: () => void) {
  const picture = new Image();
  picture.onload = loaded;
  picture.onerror = refused;
  pictures += 1;
  // One that it knows would need no loading.
  picture.src = `data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='1' height='1' id='p${pictures}'/>`;
}

/**
 * Takes this tab to another site, a bank's for one. Calls back when the page is in sight again as it was left: Back may
 * bring it out of the browser's memory, an installed app keeps it beneath the other site, and the way there may be
 * broken off. The site may still come then, unless `cancelPendingSite` is called. Answers false when the address is refused.
 */
export async function openExternalSite(address: string, onReturn: () => void): Promise<boolean> {
  if (!isWebUrl(address)) return false;
  const waiting = new AbortController();
  const { signal } = waiting;
  const back = () => {
    if (signal.aborted) return;
    waiting.abort();
    onReturn();
  };
  const comeBack = ({ persisted }: PageTransitionEvent) => {
    if (!persisted) return;
    isExpected = false;
    back();
  };
  window.addEventListener('pageshow', comeBack, { signal });
  // Firefox, and Safari before 26.2, don't tell of a way that is broken off. Chromium also tells of one that goes on,
  // when a sheet or a screen has opened meanwhile.
  const { navigation } = window as { navigation?: EventTarget };
  navigation?.addEventListener('navigateerror', back, { signal });

  let isOnItsWay = false;
  function look(isLongEnough: boolean) {
    // Beneath the other site, or in another tab, she isn't back.
    if (document.visibilityState === 'hidden') return;
    tryToLoad(
      () => (isLongEnough || isOnItsWay) && back(),
      () => {
        isOnItsWay = true;
      },
    );
  }
  document.addEventListener('visibilitychange', () => look(true), { signal });
  let seconds = 0;
  const timer = setInterval(() => {
    seconds += 1;
    look(seconds >= PATIENCE);
  }, 1000);
  signal.addEventListener('abort', () => clearInterval(timer));

  isExpected = true;
  window.location.assign(address.trim());
  return true;
}

/** Calls off a site that is still on its way: it would come between her and what she does next. */
export function cancelPendingSite() {
  if (isExpected) window.stop();
  isExpected = false;
}
