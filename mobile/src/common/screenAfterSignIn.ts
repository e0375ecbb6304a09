import {
  type ComponentMatch,
  setCallbackUrl as storeScreenToOpenAfterSignIn,
} from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { PAGES } from '@mirvela/navigation';
import type { AuthActionType } from './contact/contact';

const LOGIN_ACTION: AuthActionType = 'login';

const getScreenNames = (pages: { COMPONENT: string }[]) => pages.map(({ COMPONENT }) => COMPONENT);
const SIGN_IN_SCREENS = getScreenNames([PAGES.JOIN, PAGES.VERIFY, PAGES.ADD_TO_HOME_SCREEN]);
const SCREENS_WITHOUT_LINKS = getScreenNames([
  PAGES.NO_INTERNET,
  PAGES.UPDATE,
  PAGES.SPLASH,
  PAGES.E_COMMERCE_REMIND_ME,
]);

/**
 * Whether a screen is a step of the sign-in. `Verify` is also used to confirm a new phone number of a signed-in user.
 * In that case its `actionType` isn't "login".
 */
export const isSignInScreen = ({ component, params: { actionType = LOGIN_ACTION } }: ComponentMatch) =>
  SIGN_IN_SCREENS.includes(component) && actionType === LOGIN_ACTION;

/**
 * Whether a link can open a screen. Some screens only show the result of the app start, and some paths have no screen.
 */
export const canLinkOpenScreen = ({ component }: ComponentMatch) =>
  !SCREENS_WITHOUT_LINKS.includes(component);

/** `Verify` can't be opened after a sign-in, because it needs a code that belongs to the previous session. */
const canOpenAfterSignIn = (screen: ComponentMatch) =>
  canLinkOpenScreen(screen) && screen.component !== PAGES.VERIFY.COMPONENT;

/** Stores the screen to open after the next sign-in. Steps of the sign-in itself don't replace the stored screen. */
export function setScreenToOpenAfterSignIn(screen: ComponentMatch | undefined) {
  if (screen && isSignInScreen(screen)) return;
  store.dispatch(storeScreenToOpenAfterSignIn(screen && canOpenAfterSignIn(screen) ? screen : undefined));
}

export const clearScreenToOpenAfterSignIn = () => store.dispatch(storeScreenToOpenAfterSignIn());
