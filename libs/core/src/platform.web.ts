import { detectBrowser } from './browser';
import { FLAVOUR } from './flavour';

export const isDev = FLAVOUR === 'development';
export const isWeb = true;
export const isServer = typeof window === 'undefined';

const browser =
  typeof document === 'undefined' ? undefined : detectBrowser(navigator.userAgent, navigator.maxTouchPoints);

export const isIos = browser?.os === 'iOS';
export const isIosSafari = isIos && browser?.name === 'ios';
export const isSafari = browser?.name === 'ios' || browser?.name === 'safari';
export const isMobileWeb = isIos || browser?.os === 'Android OS';
export const isPWAInstalled = !isServer && window.matchMedia('(display-mode: standalone)').matches;
export const isTWA = typeof document !== 'undefined' && document.referrer.startsWith('android-app://');

export const SCREEN_WIDTH = isServer ? 0 : window.innerWidth;
export const SCREEN_HEIGHT = isServer ? 0 : window.innerHeight;
export const STATUSBAR_HEIGHT = 0;

export const isTouchDevice = !isServer && ('ontouchstart' in window || navigator.maxTouchPoints > 0);

function scrollBarWidth() {
  const probe = document.createElement('div');
  probe.style.cssText = 'position:absolute;visibility:hidden;width:100px;height:100px;overflow:scroll';
  document.documentElement.append(probe);
  const width = probe.offsetWidth - probe.clientWidth;
  probe.remove();
  return width;
}

/** Room that sideways lists leave under their content for scroll bars that lie over it. */
export const SCROLL_BAR_PADDING = isServer || isTouchDevice || scrollBarWidth() !== 0 ? 0 : 16;
