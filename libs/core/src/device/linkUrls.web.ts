import { isFingerMainPointer } from './isFingerMainPointer';

let areLinkUrlsEnabled = false;

/** Lets links have a URL. Only the app calls this, because other programs have other paths. */
export function enableLinkUrls() {
  areLinkUrlsEnabled = true;
}

/**
 * Returns whether links have a URL, so that the user can open them in a new tab. If a finger is the main pointer, they
 * have none: a long press would open the browser's menu.
 */
export const hasLinkUrls = () => areLinkUrlsEnabled && !isFingerMainPointer();
