import { hasLinkUrls, isSafeUrl, type LinkTarget, LinkType } from '@mirvela/core';
import { getPathFromState } from '@react-navigation/native';
import { LINKING } from './linking';
import { createSingleScreenState, findScreenForPath } from './navigation';
import type { PageName } from './pages';
import type { ScreenParamsArgs } from './params';

function createUrl(name: string, params?: Record<string, unknown>): string | undefined {
  try {
    return getPathFromState(createSingleScreenState(name, params), LINKING.config);
  } catch {
    // A parameter ends with half of an emoji, for example because the text was cut off. URLs can't contain that.
    return undefined;
  }
}

/** Returns the URL for the `href` of a link that opens a screen of the app, or undefined if links have no URLs. */
export const getScreenUrl = <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) =>
  hasLinkUrls() ? createUrl(name, params) : undefined;

/** Does the same for a link from a server, which `useDeepLink` opens. */
export function getLinkUrl(target?: LinkTarget | null): string | undefined {
  const { type, url } = target ?? {};
  if (typeof url !== 'string' || !hasLinkUrls()) return undefined;
  if (type === LinkType.External) return isSafeUrl(url) ? url.trim() : undefined;
  const match = findScreenForPath(url);
  return match && createUrl(match.component, match.params);
}
