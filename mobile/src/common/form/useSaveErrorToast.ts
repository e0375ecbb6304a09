import { showToast } from '@mirvela/core';
import { useAccount } from '@mirvela/data/src/account/useAccount';
import { getErrorMessage } from '@mirvela/data/src/errors/errors';
import { Namespace, type ScreenTitleKey, useLanguage } from '@mirvela/i18n';
import { navigationRef, PAGES, type PageName, pushTo } from '@mirvela/navigation';
import { NavigationRouteContext } from '@react-navigation/native';
import { useContext } from 'react';

type Route = { name: string; params?: object };
const getRouteKey = ({ name, params }: Route) =>
  JSON.stringify([name, ...Object.entries(params ?? {}).map(([key, value]) => [key, String(value)])]);

/**
 * Returns a function that reports a failed save after the user has left the form. The toast has a button that opens the
 * form again. Does nothing while the form is focused.
 */
export function useSaveErrorToast() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'NAVIGATOR.TITLES' });
  const { isSameAccount } = useAccount();
  const route: Route | undefined = useContext(NavigationRouteContext);
  return (error: unknown) => {
    const errorMessage = getErrorMessage(error);
    const focusedRoute = navigationRef.getCurrentRoute();
    if (
      !errorMessage ||
      !route ||
      !isSameAccount() ||
      (focusedRoute && getRouteKey(focusedRoute) === getRouteKey(route))
    )
      return;
    const titleKey = Object.entries(PAGES).find(([, { COMPONENT }]) => COMPONENT === route.name)?.[0];
    showToast({
      text: errorMessage,
      action: {
        label: t(titleKey as ScreenTitleKey),
        // Open the form above the current screen, which may contain other unsaved input.
        onPress: () => pushTo(route.name as PageName, route.params as never),
      },
    });
  };
}
