import { isWebUrl } from './urls';

/** If this page is still open after this time, the navigation counts as cancelled. A slow site can still load later. */
const NAVIGATION_TIMEOUT_SECONDS = 30;

/** True while the browser may still replace this page with the other site. */
let isNavigationPending = false;
let lastTestImageId = 0;

/**
 * Checks whether the page can load an image. While a navigation is pending, Safari blocks all loading, even of `data:`
 * URLs.
 */
function testImageLoading(onLoad: () => void, onError: () => void) {
  const image = new Image();
  image.onload = onLoad;
  image.onerror = onError;
  lastTestImageId += 1;
  // Each image needs a new URL: the browser wouldn't load a cached image again.
  image.src = `data:image/svg+xml,<svg xmlns='http://www.w3.org/2000/svg' width='1' height='1' id='p${lastTestImageId}'/>`;
}

/**
 * Opens another site in this tab, for example a bank's payment page. Returns false if the URL isn't allowed. Calls
 * `onReturn` when the user sees this page again without a reload, which happens in three cases:
 * - The user goes back, and the browser restores the page from its back/forward cache.
 * - The user closes the window of the other site. If this web app is installed (PWA), the site opens in such a window
 *   on top of this page.
 * - The browser reports that the navigation was cancelled. The other site may load later anyway. Call
 *   `cancelOpeningExternalSite` to prevent that.
 */
export async function openExternalSite(url: string, onReturn: () => void): Promise<boolean> {
  if (!isWebUrl(url)) return false;
  const returnController = new AbortController();
  const { signal } = returnController;
  const handleReturn = () => {
    if (signal.aborted) return;
    returnController.abort();
    onReturn();
  };
  const handlePageShow = ({ persisted }: PageTransitionEvent) => {
    if (!persisted) return;
    isNavigationPending = false;
    handleReturn();
  };
  window.addEventListener('pageshow', handlePageShow, { signal });
  // Firefox, and Safari before 26.2, have no event for a cancelled navigation. Chromium has one, but also sends it when
  // a sheet or a screen of the app opens while the other site is still loading. So `isNavigationPending` stays true
  // after this event.
  const { navigation } = window as { navigation?: EventTarget };
  navigation?.addEventListener('navigateerror', handleReturn, { signal });

  let wasLoadingBlocked = false;
  function checkForReturn(isReturnLikely: boolean) {
    // A hidden page is covered by the other site or by another tab, so the user hasn't returned.
    if (document.visibilityState === 'hidden') return;
    testImageLoading(
      () => (isReturnLikely || wasLoadingBlocked) && handleReturn(),
      () => {
        wasLoadingBlocked = true;
      },
    );
  }
  document.addEventListener('visibilitychange', () => checkForReturn(true), { signal });
  let elapsedSeconds = 0;
  const checkTimer = setInterval(() => {
    elapsedSeconds += 1;
    checkForReturn(elapsedSeconds >= NAVIGATION_TIMEOUT_SECONDS);
  }, 1000);
  signal.addEventListener('abort', () => clearInterval(checkTimer));

  isNavigationPending = true;
  window.location.assign(url.trim());
  return true;
}

/** Stops a site that `openExternalSite` is still loading. Otherwise that site could replace this page later. */
export function cancelOpeningExternalSite() {
  if (isNavigationPending) window.stop();
  isNavigationPending = false;
}
