import { storage } from '@mirvela/core';
import {
  authSelector,
  resetAuth,
  resetMattermostAuth,
  setCallbackUrl,
  store,
  useAppSelector,
  useLogoutMutation,
  useProfileQuery,
} from '@mirvela/data';
import { getCurrentComponent, navigationRef, PAGES, type PageName, resetPath } from '@mirvela/navigation';

/** A refresh token that older versions of the app have left. */
export const OLD_REFRESH_KEY = 'REFRESH';

/** Screens of the sign-in itself: nobody wants to come back to them. */
const SIGN_IN_SCREENS: string[] = [PAGES.JOIN, PAGES.VERIFY, PAGES.ADD_TO_HOME_SCREEN].map(
  ({ COMPONENT }) => COMPONENT,
);
export const isSignInScreen = (name?: string) => name !== undefined && SIGN_IN_SCREENS.includes(name);

/** Forgets the user on this device. Chat and support follow the emptied session by themselves. */
async function endSession() {
  await storage.removeItem(OLD_REFRESH_KEY).catch(() => undefined);
  store.dispatch(resetAuth());
  store.dispatch(resetMattermostAuth());
}

/** The server no longer knows the session: back to the sign-in, and from there to the screen that is open now. */
export async function onUnauthorized() {
  try {
    // While the splash stands there is no screen to leave; it sees the emptied session itself.
    const current = navigationRef.isReady() ? getCurrentComponent() : undefined;
    if (navigationRef.isReady() && !isSignInScreen(navigationRef.getCurrentRoute()?.name)) {
      store.dispatch(setCallbackUrl(current));
      resetPath(PAGES.JOIN.COMPONENT);
    }
  } finally {
    await endSession();
  }
}

/** Opens the screen that she wanted before the sign-in, else the first tab. */
export function continueAfterSignIn() {
  const { callbackUrl } = store.getState().router;
  store.dispatch(setCallbackUrl());
  if (callbackUrl) resetPath(callbackUrl.component as PageName, callbackUrl.params);
  else resetPath(PAGES.MAIN_TAB.COMPONENT);
}

/** Signs out on the server, then here. */
export function useSignOut() {
  const { refresh } = useAppSelector(authSelector);
  const { data: profile } = useProfileQuery(false);
  const { mutate, isLoading } = useLogoutMutation(async () => {
    await endSession();
    resetPath(PAGES.JOIN.COMPONENT);
  });
  return { signOut: () => mutate({ accountId: profile?.accountId, deviceToken: '', refresh }), isLoading };
}
