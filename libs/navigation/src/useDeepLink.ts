import { type LinkTarget, LinkType, openAddress } from '@mirvela/core';
import { getActionFromState, getStateFromPath, StackActions } from '@react-navigation/native';
import { BASE_PATH, LINKING } from './linking';
import { goBackOr, navigationRef } from './navigation';
import { PAGES } from './pages';

type Address = LinkTarget & { url: string };
type Payload = { name: string; params?: object };

const PUSH = 'push';

function goInApp({ url, navigationType = PUSH }: Address) {
  // Whatever a server names, a link that leads nowhere does nothing.
  try {
    const state = getStateFromPath(`${BASE_PATH}${BASE_PATH ? url.replace(/^\//, '') : url}`, LINKING.config);
    const action = state && getActionFromState(state, LINKING.config);
    if (!action || !('payload' in action) || !action.payload) return;
    const { name, params } = action.payload as Payload;
    navigationRef.dispatch(
      navigationType === PUSH ? StackActions.push(name, params) : StackActions.replace(name, params),
    );
  } catch {}
}

function goExternal({ url, navigationType = PUSH }: Address) {
  if (navigationType === 'replace') goBackOr(PAGES.MAIN_TAB.COMPONENT);
  openAddress(url);
}

function deepLink({ url, ...link }: LinkTarget) {
  if (typeof url !== 'string') return;
  if (link.type === LinkType.External) goExternal({ ...link, url });
  else goInApp({ ...link, url });
}

const links = { deepLink, goInApp, goExternal };

/** Opens links that a server sends: in the app by the screen table, outside it through the device. */
export const useDeepLink = () => links;
