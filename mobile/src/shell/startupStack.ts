import { sessionStorage } from '@mirvela/core';
import type { ComponentMatch } from '@mirvela/data/src/store/slices';
import {
  convertPathToComponent,
  createStack,
  InitialRouteName,
  PAGES,
  type PageName,
} from '@mirvela/navigation';
import { findFocusedRoute, type InitialState } from '@react-navigation/native';
import { isNavigableScreen, isSignInScreen } from '../common/screenAfterSignIn';
import { takeLaunchPath } from './launch';

/** What the splash has found out: a single screen to open, or that all is there for a signed-in user. */
export type StartupResult = PageName | typeof InitialRouteName.Initialized;

const KEY = 'NAVIGATION_STATE';

/** Keeps the stack for a reload of the page. */
export const saveNavigationState = (state: unknown) => sessionStorage.setItem(KEY, JSON.stringify(state));

/** The stack of before a reload, if the wanted screen was on top of it. It then takes the new parameters. */
function keptStack({ component, params, path }: ComponentMatch): InitialState | undefined {
  try {
    const stack = JSON.parse(sessionStorage.getItem(KEY) ?? '');
    const top = findFocusedRoute(stack);
    if (top?.name !== component) return undefined;
    Object.assign(top, { params, path });
    return stack;
  } catch {
    return undefined;
  }
}

/** The stack to which a path leads a signed-in user. Nobody who is signed in is asked to sign in. */
export function getSignedInStack(path: string): InitialState {
  const found = convertPathToComponent(path);
  const isGuide = found?.component === PAGES.ADD_TO_HOME_SCREEN.COMPONENT;
  if (!found || !isNavigableScreen(found) || (isSignInScreen(found) && !isGuide))
    return createStack(PAGES.MAIN_TAB.COMPONENT);
  return keptStack({ ...found, path }) ?? createStack(found.component, found.params, path);
}

/** The stack that opens after the splash. */
export async function getStartupStack(outcome: StartupResult, errorMsg = ''): Promise<InitialState> {
  if (outcome === InitialRouteName.Initialized) return getSignedInStack((await takeLaunchPath()) ?? '/');
  // Only this screen, whatever address the app was opened with.
  return createStack(outcome, outcome === PAGES.NO_INTERNET.COMPONENT ? { errorMsg } : undefined);
}
