import { type LinkTarget, LinkType, openUrl } from '@mirvela/core';
import { goBackOrOpen, openPath } from './navigation';
import { PAGES } from './pages';

type Address = LinkTarget & { url: string };

const REPLACE = 'replace';

const goInApp = ({ url, navigationType }: Address) =>
  openPath(url, navigationType !== undefined && navigationType !== 'push');

function goExternal({ url, navigationType }: Address) {
  if (navigationType === REPLACE) goBackOrOpen(PAGES.MAIN_TAB.COMPONENT);
  openUrl(url);
}

/** Servers and push messages also send no link, and none with an address. */
function deepLink(target?: LinkTarget | null) {
  const { url, ...link } = target ?? {};
  if (typeof url !== 'string') return;
  if (link.type === LinkType.External) goExternal({ ...link, url });
  else goInApp({ ...link, url });
}

const links = { deepLink, goInApp, goExternal };

/** Opens links that a server sends: in the app by the screen table, outside it through the device. */
export const useDeepLink = () => links;
