import { safeSessionStorage } from '@mirvela/core';
import type { ComponentMatch } from '@mirvela/data/src/store/slices';
import {
  convertPathToComponent,
  createSingleScreenState,
  InitialRouteName,
  PAGES,
  type PageName,
} from '@mirvela/navigation';
import { findFocusedRoute, type InitialState } from '@react-navigation/native';
import { canLinkOpenScreen, isSignInScreen } from '../common/screenAfterSignIn';
import { getLaunchPath } from './launch';

/**
 * What to open after the start: `Initialized` if the signed-in user's data is loaded. Otherwise the name of the
 * screen to open instead, for example the sign-in.
 */
export type StartupDestination = PageName | typeof InitialRouteName.Initialized;

const NAVIGATION_STATE_KEY = 'NAVIGATION_STATE';

/** Saves the navigation state, so that a reload of the page can restore it. */
export const saveNavigationState = (state: unknown) =>
  safeSessionStorage.setItem(NAVIGATION_STATE_KEY, JSON.stringify(state));

/**
 * Restores the stack from before a reload, so that Back still works. Returns `undefined` if its top screen isn't the
 * requested one. The top screen gets the parameters of the current URL.
 */
function restoreStack({ component, params, path }: ComponentMatch): InitialState | undefined {
  try {
    const stack = JSON.parse(safeSessionStorage.getItem(NAVIGATION_STATE_KEY) ?? '');
    const focusedRoute = findFocusedRoute(stack);
    if (focusedRoute?.name !== component) return undefined;
    Object.assign(focusedRoute, { params, path });
    return stack;
  } catch {
    return undefined;
  }
}

/**
 * Creates the stack for a path. Paths of the sign-in screens open the main tabs, because the user is already signed in.
 * The install guide is also a step of the sign-in, but signed-in users can open it, too.
 */
export function createStackForSignedInUser(path: string): InitialState {
  const match = convertPathToComponent(path);
  const isInstallGuide = match?.component === PAGES.ADD_TO_HOME_SCREEN.COMPONENT;
  if (!match || !canLinkOpenScreen(match) || (isSignInScreen(match) && !isInstallGuide))
    return createSingleScreenState(PAGES.MAIN_TAB.COMPONENT);
  return restoreStack({ ...match, path }) ?? createSingleScreenState(match.component, match.params, path);
}

export async function createStartupStack(
  destination: StartupDestination,
  errorMsg = '',
): Promise<InitialState> {
  if (destination === InitialRouteName.Initialized)
    return createStackForSignedInUser((await getLaunchPath()) ?? '/');
  // Ignore the link that opened the app: its screen needs data that isn't loaded, or a signed-in user.
  return createSingleScreenState(
    destination,
    destination === PAGES.NO_INTERNET.COMPONENT ? { errorMsg } : undefined,
  );
}
