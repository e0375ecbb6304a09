import { hasMouse, isSafeUrl, type LinkTarget, LinkType } from '@mirvela/core';
import { getPathFromState } from '@react-navigation/native';
import { LINKING } from './linking';
import { createSingleScreenState, findScreenForPath } from './navigation';
import type { PageName } from './pages';
import type { ScreenParamsArgs } from './params';

/** Only users with a mouse can open links in a new tab. For all others, the URL isn't computed. */
const createUrl = (name: string, params?: Record<string, unknown>) =>
  hasMouse() ? getPathFromState(createSingleScreenState(name, params), LINKING.config) : undefined;

/** Returns the URL for the `href` of a link that opens a screen of the app. */
export const getScreenUrl = <Name extends PageName>(name: Name, ...[params]: ScreenParamsArgs<Name>) =>
  createUrl(name, params);

/** Returns the URL for the `href` of a link from a server, which `useDeepLink` opens. */
export function getLinkUrl(target?: LinkTarget | null): string | undefined {
  const { type, url } = target ?? {};
  if (typeof url !== 'string') return undefined;
  if (type === LinkType.External) return isSafeUrl(url) ? url.trim() : undefined;
  const match = findScreenForPath(url);
  return match && createUrl(match.component, match.params);
}
