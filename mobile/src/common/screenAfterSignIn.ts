import { type ComponentMatch, setCallbackUrl } from '@mirvela/data/src/store/slices';
import { store } from '@mirvela/data/src/store/store';
import { PAGES } from '@mirvela/navigation';
import type { AuthActionType } from './contact/contact';

const LOGIN: AuthActionType = 'login';

const namesOf = (pages: { COMPONENT: string }[]) => pages.map(({ COMPONENT }) => COMPONENT);
const SIGN_IN = namesOf([PAGES.JOIN, PAGES.VERIFY, PAGES.ADD_TO_HOME_SCREEN]);
const NO_PLACE = namesOf([PAGES.NO_INTERNET, PAGES.UPDATE, PAGES.SPLASH, PAGES.E_COMMERCE_REMIND_ME]);

/** Whether a screen is a step of the sign-in. A code also confirms a new number of somebody who is signed in. */
export const isSignInScreen = ({ component, params: { actionType = LOGIN } }: ComponentMatch) =>
  SIGN_IN.includes(component) && actionType === LOGIN;

/** Whether a screen can be gone to. Some only tell how a start went, and some have a path but no screen. */
export const isNavigableScreen = ({ component }: ComponentMatch) => !NO_PLACE.includes(component);

/** Whether a screen makes sense after a sign-in. The code that Verify asks for was sent to somebody else's session. */
const isWorthIt = (screen: ComponentMatch) =>
  isNavigableScreen(screen) && screen.component !== PAGES.VERIFY.COMPONENT;

/** Notes the screen to open after the next sign-in. On the way through the sign-in the one before stays. */
export function setScreenAfterSignIn(screen?: ComponentMatch) {
  if (screen && isSignInScreen(screen)) return;
  store.dispatch(setCallbackUrl(screen && isWorthIt(screen) ? screen : undefined));
}
