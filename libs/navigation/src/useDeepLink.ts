import { type LinkTarget, LinkType, openUrl } from '@mirvela/core';
import { goBackOrOpen, openPath } from './navigation';
import { PAGES } from './pages';

type LinkWithUrl = LinkTarget & { url: string };

const goInApp = ({ url, navigationType }: LinkWithUrl) =>
  openPath(url, navigationType !== undefined && navigationType !== 'push');

function goExternal({ url, navigationType }: LinkWithUrl) {
  if (navigationType === 'replace') goBackOrOpen(PAGES.MAIN_TAB.COMPONENT);
  openUrl(url);
}

/**
 * Opens a link in the app or outside of it. Does nothing if the link or its URL is missing, because servers and push
 * notifications may leave them out.
 */
function deepLink(target?: LinkTarget | null) {
  const { url, ...link } = target ?? {};
  if (typeof url !== 'string') return;
  if (link.type === LinkType.External) goExternal({ ...link, url });
  else goInApp({ ...link, url });
}

const linkFunctions = { deepLink, goInApp, goExternal };

/** Returns functions that open links from a server: as a screen of the app, or as an external page. */
export const useDeepLink = () => linkFunctions;
