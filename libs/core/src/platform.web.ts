import { detectBrowser } from './browser';
import { BUILD_TYPE } from './buildType';

export const isDev = BUILD_TYPE === 'development';
export const isWeb = true;
export const isServer = typeof window === 'undefined';

const browser =
  typeof document === 'undefined' ? undefined : detectBrowser(navigator.userAgent, navigator.maxTouchPoints);

export const isIos = browser?.os === 'iOS';
export const isIosSafari = isIos && browser?.name === 'ios';
export const isSafari = browser?.name === 'ios' || browser?.name === 'safari';
export const isMobileWeb = isIos || browser?.os === 'Android OS';
export const isPWAInstalled = !isServer && window.matchMedia('(display-mode: standalone)').matches;
/** Whether an Android app has opened the page, as a "Trusted Web Activity" does. */
export const isTWA = typeof document !== 'undefined' && document.referrer.startsWith('android-app://');

export const SCREEN_WIDTH = isServer ? 0 : window.innerWidth;
export const SCREEN_HEIGHT = isServer ? 0 : window.innerHeight;
export const STATUSBAR_HEIGHT = 0;

export const isTouchDevice = !isServer && ('ontouchstart' in window || navigator.maxTouchPoints > 0);

function measureScrollBarWidth() {
  const scrollContainer = document.createElement('div');
  scrollContainer.style.cssText =
    'position:absolute;visibility:hidden;width:100px;height:100px;overflow:scroll';
  document.documentElement.append(scrollContainer);
  const width = scrollContainer.offsetWidth - scrollContainer.clientWidth;
  scrollContainer.remove();
  return width;
}

/**
 * Some desktop browsers draw scroll bars over the content. Horizontal lists add this padding, so that no text is
 * covered.
 */
export const SCROLL_BAR_PADDING = isServer || isTouchDevice || measureScrollBarWidth() !== 0 ? 0 : 16;
