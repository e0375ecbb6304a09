import { sessionStorage } from '@mirvela/core';
import { LINKING, PAGES } from '@mirvela/navigation';
import { getStateFromPath, type InitialState } from '@react-navigation/native';

const KEY = 'NAVIGATION_STATE';
type Route = InitialState['routes'][number];

const focused = (state: InitialState | undefined): Route | undefined =>
  state?.routes[state.index ?? state.routes.length - 1];
const deepest = (route: Route | undefined): Route | undefined => {
  const inner = focused(route?.state as InitialState | undefined);
  return inner ? deepest(inner) : route;
};

function stored(): InitialState | undefined {
  try {
    return JSON.parse(sessionStorage.getItem(KEY) ?? 'null') ?? undefined;
  } catch {
    return undefined;
  }
}

export const keepState = (state: unknown) => sessionStorage.setItem(KEY, JSON.stringify(state));

/**
 * The stack as it was before a reload. The address decides: the stack returns only when the same screen was on
 * top, which then takes the address's parameters.
 */
export function restoredState(address: string): InitialState | undefined {
  const wanted = deepest(focused(getStateFromPath(address, LINKING.config)));
  const state = stored();
  const top = deepest(focused(state));
  if (!wanted || !top || top.name !== wanted.name) return undefined;
  Object.assign(top, { params: wanted.params, path: wanted.path });
  return state;
}

const START_SCREENS: string[] = [PAGES.NO_INTERNET.PATH, PAGES.UPDATE.PATH];

/** After a good start the address of a failed one counts as that of the first tab. */
export function forgetFailedStart() {
  if (!START_SCREENS.includes(window.location.pathname)) return;
  window.history.replaceState(null, '', PAGES.MAIN_TAB.PATH);
  sessionStorage.removeItem(KEY);
}
